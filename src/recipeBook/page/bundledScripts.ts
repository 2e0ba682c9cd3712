// Written by scripts/writeRecipeBookScripts.ts.

export const PAGE_FLIP_ENGINE = {
  version: `1.0.0`,
  integrity: `sha512-x/MlwboO0QSWaYfMHTfngSglk9om5oeMqJbOwBZviJOgZUhDRwN1Vhs/DZo2YoPVcUE9B2yd4tvIboWMXRpjZA==`,
  derivation: `portrait-recipe-book-1`,
  sourceHash: `3a57abdef19efe1ea55fc0fc6f211a2a4ab0f3f35b533cb2556332a5abeafdc6`,
  license: `Part of Quorvel, under the same licence as the app.`,
  script: `"use strict";(()=>{var ct=Object.defineProperty,gt=Object.defineProperties;var ut=Object.getOwnPropertyDescriptors;var Q=Object.getOwnPropertySymbols;var ft=Object.prototype.hasOwnProperty,mt=Object.prototype.propertyIsEnumerable;var q=(a,t,e)=>t in a?ct(a,t,{enumerable:!0,configurable:!0,writable:!0,value:e}):a[t]=e,C=(a,t)=>{for(var e in t||
(t={}))ft.call(t,e)&&q(a,e,t[e]);if(Q)for(var e of Q(t))mt.call(t,e)&&q(a,e,t[e]);return a},K=(a,t)=>gt(
a,ut(t));var r=(a,t,e)=>q(a,typeof t!="symbol"?t+"":t,e);var b={FIXED:"fixed",STRETCH:"stretch"},v={PORTRAIT:"portrait",LANDSCAPE:"landscape"},u={SOFT:"soft",
HARD:"hard"},f={LEFT:0,RIGHT:1},c={FORWARD:0,BACK:1},w={TOP:"top",BOTTOM:"bottom"},m={READ:"read",FLIPPING:"\\
flipping",USER_FOLD:"user_fold",FOLD_CORNER:"fold_corner"},Pt={startPage:0,size:b.FIXED,width:0,height:0,
minWidth:0,maxWidth:0,minHeight:0,maxHeight:0,drawShadow:!0,flippingTime:1e3,usePortrait:!0,startZIndex:0,
autoSize:!0,maxShadowOpacity:1,showCover:!1,mobileScrollSupport:!0,swipeDistance:30,clickEventForward:!0,
useMouseEvents:!0,showPageCorners:!0,disableFlipByClick:!1};function tt(a){let t=C(C({},Pt),a),{size:e,
width:i,height:n}=t;if(e!==b.FIXED&&e!==b.STRETCH)throw new Error('Invalid size type. Available only\\
 "fixed" and "stretch" value');if(!(i>0&&n>0))throw new Error("Invalid width or height");if(!(t.flippingTime>
0))throw new Error("Invalid flipping time");if(e===b.FIXED)return K(C({},t),{minWidth:i,maxWidth:i,minHeight:n,
maxHeight:n});let o=t.minWidth>0?t.minWidth:100,s=t.minHeight>0?t.minHeight:100;return K(C({},t),{minWidth:o,
maxWidth:t.maxWidth<o?2e3:t.maxWidth,minHeight:s,maxHeight:t.maxHeight<s?2e3:t.maxHeight})}var et=new WeakMap,S;function A(a,t){let e=et.get(a);(e==null?void 0:e.source)!==t&&(e={source:t,properties:yt(
t,a.ownerDocument)},et.set(a,e));let{style:i}=a;for(let n=i.length-1;n>=0;n--){let o=i.item(n);e.properties.
has(o)||i.removeProperty(o)}for(let[n,{value:o,priority:s}]of e.properties)(i.getPropertyValue(n)!==
o||i.getPropertyPriority(n)!==s)&&i.setProperty(n,o,s)}function yt(a,t){S!=null||(S=t.createElement(
"div").style),S.cssText=a;let e=new Map;for(let i of S)e.set(i,{value:S.getPropertyValue(i),priority:S.
getPropertyPriority(i)});return e}function E(a,t,e){a.style.getPropertyValue(t)!==e&&a.style.setProperty(
t,e)}function P(a,t,e){a.classList.contains(t)!==e&&a.classList.toggle(t,e)}var it=\`
.vorla__parent {
  position: relative;
  display: block;
  box-sizing: border-box;
  transform: translate3d(0, 0, 0);
  touch-action: pan-y;
}
.vorla__block {
  position: absolute;
  width: 100%;
  height: 100%;
  box-sizing: border-box;
  perspective: 2000px;
}
.vorla__item {
  display: none;
  position: absolute;
  transform-style: preserve-3d;
}
/* A layer of its own needn't be drawn anew while a sheet moves over it. */
.vorla__item.--simple { will-change: transform; }
.vorla__block.--soft-render { perspective: none; }
.vorla__block.--soft-render .vorla__item { transform-style: flat; }
.vorla__outerShadow, .vorla__innerShadow, .vorla__hardShadow, .vorla__hardInnerShadow {
  position: absolute;
  left: 0;
  top: 0;
  pointer-events: none;
}
/* What is written under a lifted corner can still be pressed. */
.vorla__copy { pointer-events: none; }
\`,O=class{constructor(t,e){r(this,"book",t);r(this,"settings",e);r(this,"wrapper");r(this,"block");let{
autoSize:i,height:n,maxWidth:o,minHeight:s,minWidth:h,size:l,usePortrait:p,width:d}=e,g=l===b.FIXED,
y=p?1:2;t.classList.add("vorla__parent"),t.style.minWidth=\`\${(g?d:h)*y}px\`,t.style.minHeight=\`\${g?n:
s}px\`,i&&(t.style.width="100%",t.style.maxWidth=\`\${o*2}px\`),this.wrapper=t.ownerDocument.createElement(
"div"),this.wrapper.className="vorla__wrapper",this.block=t.ownerDocument.createElement("div"),this.
block.className="vorla__block",this.wrapper.append(this.block),t.prepend(this.wrapper)}setOrientation(t){
let{autoSize:e,height:i,width:n}=this.settings,o=t===v.PORTRAIT;P(this.wrapper,"--portrait",o),P(this.
wrapper,"--landscape",!o),e&&(this.wrapper.style.paddingBottom=\`\${i/(o?n:2*n)*100}%\`)}};function nt(a,t,{size:e,width:i,height:n,minWidth:o,maxWidth:s,usePortrait:h}){let l=e===b.STRETCH,p=h&&
a<2*(l?o:i),d=i,g=n;l&&(d=Math.min(p?a:a/2,s),g=d*n/i,g>t&&(g=t,d=g*i/n));let y=p?(a-d)/2:a/2;return{
orientation:p?v.PORTRAIT:v.LANDSCAPE,rect:{left:y-d,top:(t-g)/2,width:2*d,height:g,pageWidth:d}}}var M=class{constructor(){
r(this,"rect",{left:0,top:0,width:0,height:0,pageWidth:0});r(this,"orientation");r(this,"direction",
c.FORWARD)}get isPortrait(){return this.orientation===v.PORTRAIT}get spine(){return this.rect.left+this.
rect.pageWidth}toBook({x:t,y:e}){return{x:t-this.rect.left,y:e-this.rect.top}}toPage({x:t,y:e},i=this.
direction){let n=t-this.spine;return{x:i===c.FORWARD?n:-n,y:e-this.rect.top}}toBlock({x:t,y:e},i=this.
direction){return{x:this.spine+(i===c.FORWARD?t:-t),y:e+this.rect.top}}};function Y(a,t){return!a||!t?Number.POSITIVE_INFINITY:Math.sqrt((a.x-t.x)**2+(a.y-t.y)**2)}function D(a,t,e){
let{x:i,y:n}=a;return{x:i*Math.cos(e)+n*Math.sin(e)+t.x,y:n*Math.cos(e)-i*Math.sin(e)+t.y}}var k=([a,
t])=>({a:a.y-t.y,b:t.x-a.x,c:a.x*t.y-t.x*a.y});function ot(a,t){let e=k(a),i=k(t),n=Math.sqrt(e.a**2+
e.b**2)*Math.sqrt(i.a**2+i.b**2);return Math.acos((e.a*i.a+e.b*i.b)/n)}function vt(a,t){return t&&t.
x>=a.left&&t.x<=a.left+a.width&&t.y>=a.top&&t.y<=a.top+a.height?t:void 0}function wt(a,t){let{a:e,b:i,
c:n}=k(a),{a:o,b:s,c:h}=k(t),l=e*s-o*i,p=-(n*s-h*i)/l,d=-(e*h-o*n)/l;if(Number.isFinite(p)&&Number.isFinite(
d))return{x:p,y:d};if(Math.abs(e*h-o*n-(i*h-s*n))<.1)throw new Error("Segment included")}function rt(a,t,e){
return vt(a,wt(t,e))}function X(a,t,e){let i=Y(a,e);if(i<=t)return e;let n=t/i;return{x:a.x+(e.x-a.x)*
n,y:a.y+(e.y-a.y)*n}}function st(a,t){let e=t.x-a.x,i=t.y-a.y,n=Math.max(Math.abs(e),Math.abs(i)),o=[
a];for(let s=1;s<=n;s++)o.push({x:a.x+e*s/n,y:a.y+i*s/n});return o}var Z=["outerShadow","innerShadow","hardShadow","hardInnerShadow"],j=100,I=class{constructor(t,e,i){
r(this,"block",t);r(this,"place",e);r(this,"startZIndex",i);r(this,"layers");let n=()=>t.ownerDocument.
createElement("div");this.layers={outerShadow:n(),innerShadow:n(),hardShadow:n(),hardInnerShadow:n()};
for(let o of Z)this.layers[o].className=\`vorla__\${o}\`;this.hide(),this.reload()}reload(){for(let t of Z)
this.layers[t].isConnected||this.block.append(this.layers[t])}hide(){for(let t of Z)E(this.layers[t],
"display","none")}drawSoft(t,{topLeft:e,topRight:i,bottomRight:n,bottomLeft:o}){let{rect:s}=this.place,
{width:h,opacity:l}=t,p=this.drawsForward(t),d=[{x:0,y:0},{x:s.pageWidth,y:0},{x:s.pageWidth,y:s.height},
{x:0,y:s.height}];this.drawAlongCrease("outerShadow",t,{width:h,pivot:p?0:h,outline:d,gradient:\`to \${p?
"right":"left"}, \${x(l)}, \${x(0)}\`});let g=h*3/4;this.drawAlongCrease("innerShadow",t,{width:g,pivot:p?
g:0,outline:[e,i,n,o],gradient:\`to \${p?"left":"right"}, \${x(l)} 5%, \${x(.05)} 15%, \${x(l)} 35%, \${x(
0)} 100%\`})}drawHard(t){let{rect:e,spine:i}=this.place,{opacity:n,progress:o}=t,s=o<=100?o:200-o,h=Math.
min((100-s)*2.5*e.pageWidth/100+20,e.pageWidth),l=this.drawsForward(t)===o>100,p=(d,g,y,T)=>A(this.layers[d],
\`display: block; z-index: \${this.startZIndex+g}; width: \${h}px; height: \${e.height}px;
        left: \${i}px; top: \${e.top}px; transform-origin: 0 0; background: linear-gradient(\${y});
        \${T?"transform: rotateY(180deg);":""}\`);p("hardShadow",4,\`to left, \${x(n)} 5%, \${x(0)} 100%\`,
l),p("hardInnerShadow",5,\`to right, \${x(n*s/100)} 5%, \${x(0)} 100%\`,!l)}drawAlongCrease(t,e,{width:i,
pivot:n,outline:o,gradient:s}){let{start:h}=e,l=this.drawsForward(e),p=e.angle+3*Math.PI/2,g=\`polygo\\
n(\${o.map(R=>{let U={x:l?R.x-h.x:h.x-R.x,y:R.y-h.y},{x:F,y:V}=D(U,{x:n,y:j},p);return\`\${F}px \${V}px\`}).
join(", ")})\`,{x:y,y:T}=this.place.toBlock(h,l?c.FORWARD:c.BACK);A(this.layers[t],\`display: block; z\\
-index: \${this.startZIndex+10}; width: \${i}px; height: \${2*this.place.rect.height}px;
      background: linear-gradient(\${s}); transform-origin: \${n}px \${j}px;
      transform: translate(\${y-n}px, \${T-j}px) rotate(\${p}rad);
      clip-path: \${g}; -webkit-clip-path: \${g};\`)}drawsForward({direction:t}){return this.place.isPortrait||
t===c.FORWARD}},x=a=>\`rgba(0, 0, 0, \${a})\`;var L=class{constructor(t,e,i,n){r(this,"block",t);r(this,"place",e);r(this,"settings",i);r(this,"on\\
Orientation",n);r(this,"leftPage");r(this,"rightPage");r(this,"bottomPage");r(this,"flippingPage");r(
this,"frontPage");r(this,"pageRect");r(this,"shadow");r(this,"shadows");r(this,"drawn",new Set);r(this,
"animation");r(this,"lastFrameTime",0);r(this,"nextFrame",0);this.shadows=new I(t,e,i.startZIndex)}start(){
this.update();let t=e=>{this.nextFrame=requestAnimationFrame(t),this.render(e)};this.nextFrame=requestAnimationFrame(
t)}stop(){cancelAnimationFrame(this.nextFrame)}update(){let{rect:t,orientation:e}=nt(this.block.offsetWidth,
this.block.offsetHeight,this.settings);this.place.rect=t,e!==this.place.orientation&&this.onOrientation(
e),this.setLeftPage(this.leftPage),this.setRightPage(this.rightPage)}reload(){this.shadows.reload()}render(t){
let{animation:e}=this;if(e){let i=e.frames[Math.round((t-e.start)/e.frameDuration)];i?i():this.endAnimation(
e)}this.lastFrameTime=t,this.drawFrame()}startAnimation(t,e,i){this.finishAnimation(),this.animation=
{frames:t,frameDuration:e/t.length,start:this.lastFrameTime,onEnd:i}}finishAnimation(){var e,i;let{animation:t}=this;
t&&((i=(e=t.frames)[t.frames.length-1])==null||i.call(e),this.endAnimation(t))}setLeftPage(t){this.leftPage=
t,t==null||t.setOrientation(f.LEFT)}setRightPage(t){this.rightPage=t,t==null||t.setOrientation(f.RIGHT)}setBottomPage(t){
this.bottomPage=t,t==null||t.setOrientation(this.isBack?f.LEFT:f.RIGHT)}setFlippingPage(t){this.flippingPage=
t;let e=!this.place.isPortrait&&!this.isBack;t==null||t.setOrientation(e?f.LEFT:f.RIGHT)}setFrontPage(t){
this.frontPage=t}setPageRect(t){this.pageRect=t}setDirection(t){this.place.direction=t}setShadowData(t,e,i,n){
!this.settings.drawShadow||!t||(this.shadow={start:t,angle:e,width:this.place.rect.pageWidth*3*i/400,
opacity:this.settings.maxShadowOpacity*(100-i)/100,direction:n,progress:i*2})}clearShadow(){this.shadow=
void 0,this.shadows.hide()}drawFrame(){let{leftPage:t,rightPage:e,bottomPage:i,flippingPage:n,frontPage:o}=this,
s=n?[n]:[t,e];P(this.block,"--soft-render",!s.some(B)),this.hideOthers([t,e,i,n,o]),i==null||i.syncTemporaryCopy(),
this.place.isPortrait&&n&&i&&o?this.drawPortraitTurn(n,i,o):this.drawSpread(),!(!this.shadow||!n||!this.
pageRect)&&(B(n)?this.shadows.drawHard(this.shadow):this.shadows.drawSoft(this.shadow,this.pageRect))}get isBack(){
return this.place.direction===c.BACK}endAnimation(t){this.animation=void 0,t.onEnd()}hideOthers(t){let e=new Set(
t.filter(i=>!!i));for(let i of this.drawn)e.has(i)||E(i.element,"display","none");this.drawn=e}drawPortraitTurn(t,e,i){
if(this.raise(t,5),B(t)){let n=t.getHardAngle();this.drawAtRest(e,f.RIGHT),this.raise(i,4).drawPortraitHard(
n,!1),t.drawPortraitHard(n,!0)}else this.drawAtRest(i,f.RIGHT),this.raise(e,3).drawPortraitSoft(),t.
drawPortraitSoft()}drawSpread(){let{leftPage:t,rightPage:e,bottomPage:i,flippingPage:n}=this,o=n&&B(
n);t&&o&&this.isBack?this.drawOtherFace(t,n):t&&this.drawAtRest(t,f.LEFT),e&&o&&!this.isBack?this.drawOtherFace(
e,n):e&&this.drawAtRest(e,f.RIGHT),i&&i!==n&&this.raise(i,3).draw(n==null?void 0:n.getDrawingDensity()),
n&&this.raise(n,5).draw()}drawAtRest(t,e){this.raise(t,1).simpleDraw(e)}drawOtherFace(t,e){t.setHardDrawingAngle(
180+e.getHardAngle()),this.raise(t,5).draw(u.HARD)}raise(t,e){return t.zIndex=this.settings.startZIndex+
e,t}},B=a=>(a==null?void 0:a.getDrawingDensity())===u.HARD;var H=class{constructor(){r(this,"callbacks",new Map)}on(t,e){var i;return this.callbacks.set(t,[...(i=
this.callbacks.get(t))!=null?i:[],e]),this}off(t){this.callbacks.delete(t)}trigger(t,e){var i;for(let n of(i=
this.callbacks.get(t))!=null?i:[])n({data:e,object:this})}};var xt=250;function J(a,t){let[e,i]=[Math.abs(t.x-a.x),Math.abs(t.y-a.y)];return e>8&&e>i}var $=class{constructor(t,e,i,n){
r(this,"block",t);r(this,"book",e);r(this,"settings",i);r(this,"onResize",n);r(this,"touch");r(this,
"mousePoint");r(this,"hasMoved",!1);r(this,"isOnControl",!1);r(this,"swallowsClick",!1);r(this,"onTo\\
uchStart",t=>{let e=t.changedTouches[0];if(t.touches.length>1||!e){this.cancel();return}let i=this.pointOf(
e);this.forgetTouch(),this.touch={point:i,time:t.timeStamp,identifier:e.identifier},this.begin(i,t.target),
this.settings.mobileScrollSupport||t.preventDefault()});r(this,"onTouchMove",t=>{if(!this.touch)return;
if(t.touches.length>1){this.cancel();return}let e=this.findFinger(t);if(!e)return;let i=this.pointOf(
e);if(this.noticeMove(this.touch.point,i),!this.settings.mobileScrollSupport){this.book.userMove(i,!0);
return}(this.hasMoved||this.book.getState()!==m.READ)&&this.book.userMove(i,!0),this.book.getState()!==
m.READ&&t.cancelable&&t.preventDefault()});r(this,"onTouchEnd",t=>{let e=this.isOnControl&&!this.hasMoved;
t.target instanceof Node&&this.block.contains(t.target)&&!e&&t.cancelable&&t.preventDefault();let n=this.
findFinger(t);if(!this.touch||!n)return;let{point:o,time:s}=this.touch,h=this.pointOf(n),[l,p]=[Math.
abs(h.x-o.x),Math.abs(h.y-o.y)],{swipeDistance:d}=this.settings,g=l>d&&p<2*d&&t.timeStamp-s<xt;this.
release(h,g),this.forgetTouch()});r(this,"onTouchCancel",t=>{(!this.touch||this.findFinger(t))&&this.
cancel()});r(this,"onMouseDown",t=>{t.button===0&&(this.mousePoint=this.pointOf(t),this.begin(this.mousePoint,
t.target),this.isOnControl||t.preventDefault())});r(this,"onMouseMove",t=>{let e=this.pointOf(t);this.
mousePoint&&this.noticeMove(this.mousePoint,e),this.book.userMove(e,!1)});r(this,"onMouseUp",t=>{this.
mousePoint&&(this.release(this.pointOf(t)),this.mousePoint=void 0)});r(this,"onClick",t=>{!this.swallowsClick||
t.detail===0||(this.swallowsClick=!1,t.preventDefault(),t.stopImmediatePropagation())})}setHandlers(){
for(let[t,e,i,n]of this.listeners)t.addEventListener(e,i,n)}removeHandlers(){for(let[t,e,i,n]of this.
listeners)t.removeEventListener(e,i,n)}forgetTouch(){this.hasMoved&&(this.swallowsClick=!0),this.touch=
void 0,this.mousePoint=void 0,this.hasMoved=!1}get listeners(){let{mobileScrollSupport:t,useMouseEvents:e}=this.
settings,i=[[window,"resize",this.onResize]];return e?[...i,[this.block,"mousedown",this.onMouseDown],
[this.block,"mouseleave",this.onMouseMove],[this.block,"touchstart",this.onTouchStart,{passive:t}],[
this.block,"click",this.onClick,{capture:!0}],[window,"mousemove",this.onMouseMove],[window,"mouseup",
this.onMouseUp],[window,"touchmove",this.onTouchMove,{passive:!t}],[window,"touchend",this.onTouchEnd],
[window,"touchcancel",this.onTouchCancel]]:i}begin(t,e){this.hasMoved=!1,this.swallowsClick=!1,this.
isOnControl=this.settings.clickEventForward&&e instanceof Element&&!!e.closest("a, button"),this.book.
startUserTouch(t)}release(t,e=!1){this.swallowsClick=this.hasMoved,this.isOnControl&&!this.hasMoved?
this.book.cancelUserTouch():this.book.userStop(t,e)}cancel(){this.forgetTouch(),this.book.cancelUserTouch()}noticeMove(t,e){
this.hasMoved||(this.hasMoved=J(t,e))}findFinger({changedTouches:t}){return Array.from(t).find(({identifier:e})=>{
var i;return e===((i=this.touch)==null?void 0:i.identifier)})}pointOf({clientX:t,clientY:e}){let{left:i,
top:n}=this.block.getBoundingClientRect();return{x:t-i,y:e-n}}};var at={x:0,y:0},W=class a{constructor(t,e,i=t.dataset.density===u.HARD?u.HARD:u.SOFT){r(this,"eleme\\
nt",t);r(this,"place",e);r(this,"zIndex",0);r(this,"position",at);r(this,"angle",0);r(this,"area",[]);
r(this,"density");r(this,"drawingDensity");r(this,"orientation",f.RIGHT);r(this,"hardAngle",0);r(this,
"hardDrawingAngle",0);r(this,"copy");this.density=i,this.drawingDensity=i,t.classList.add("vorla__it\\
em"),this.setDrawingDensity(i)}getDensity(){return this.density}setDensity(t){this.density=t,this.drawingDensity=
t}getDrawingDensity(){return this.drawingDensity}setDrawingDensity(t){this.drawingDensity=t,P(this.element,
"--soft",t===u.SOFT),P(this.element,"--hard",t===u.HARD)}setOrientation(t){this.orientation=t,P(this.
element,"--left",t===f.LEFT),P(this.element,"--right",t===f.RIGHT)}setHardAngle(t){this.hardAngle=t,
this.hardDrawingAngle=t}getHardAngle(){return this.hardAngle}setHardDrawingAngle(t){this.hardDrawingAngle=
t}simpleDraw(t){let{left:e,top:i}=this.place.rect,n=t===f.RIGHT?this.place.spine:e;P(this.element,"-\\
-simple",!0),this.style(\`left: \${n}px; top: \${i}px;\`)}draw(t=this.drawingDensity){P(this.element,"--\\
simple",!1),t===u.HARD?this.drawHard():this.drawSoft()}drawPortraitSoft(){P(this.element,"--simple",
!1);let{x:t,y:e}=this.place.toBlock(this.position,c.FORWARD);this.drawFolded({x:t,y:e},i=>({x:i.x-this.
position.x,y:i.y-this.position.y}))}drawPortraitHard(t,e){let{pageWidth:i,top:n}=this.place.rect;P(this.
element,"--simple",!1);let o=e?\`rotateY(\${180-t}deg) translateX(\${-i}px)\`:\`rotateY(\${-t}deg)\`;this.style(
\`left: 0; top: 0; transform-origin: 0 0; transform-style: flat; \${ht}
      transform: translate3d(\${this.place.spine}px, \${n}px, 0) \${o};\`,e===t>90)}newTemporaryCopy(t=!1,e=!1){
var i;if(this.drawingDensity===u.HARD&&!t)return this;if(!this.copy){let n=this.element.cloneNode(!e);
n.removeAttribute("style"),n.classList.add("vorla__copy"),(i=this.element.parentElement)==null||i.append(
n),this.copy=new a(n,this.place,this.drawingDensity)}return this.copy}getTemporaryCopy(){return this.
copy}syncTemporaryCopy(){if(!this.copy)return;let t=lt(this.copy.element);lt(this.element).forEach((e,i)=>{
let n=t[i];if(!n)return;let o=e.getAttribute("src");o===null?n.removeAttribute("src"):n.getAttribute(
"src")!==o&&(n.src=o);let[s,h]=[e.nextElementSibling,n.nextElementSibling];s&&h&&h.textContent!==s.textContent&&
(h.textContent=s.textContent)})}hideTemporaryCopy(){var t;(t=this.copy)==null||t.element.remove(),this.
copy=void 0}drawSoft(){let t=this.place.direction===c.FORWARD,{position:e}=this;this.drawFolded(this.
place.toBlock(e),i=>({x:t?i.x-e.x:e.x-i.x,y:i.y-e.y}))}drawFolded(t,e){let n=\`polygon(\${this.area.map(
o=>{let{x:s,y:h}=D(e(o),at,this.angle);return\`\${s}px \${h}px\`}).join(", ")})\`;this.style(\`left: 0; to\\
p: 0; transform-origin: 0 0; clip-path: \${n}; -webkit-clip-path: \${n};
      transform: translate(\${t.x}px, \${t.y}px) \${this.angle===0?"":\`rotate(\${this.angle}rad)\`};\`)}drawHard(){
let{left:t,top:e,pageWidth:i}=this.place.rect,n=this.orientation===f.LEFT;this.style(\`left: 0; top: \\
0; transform-origin: \${n?i:0}px 0; \${ht}
      transform: translate3d(\${n?t:this.place.spine}px, \${e}px, 0) rotateY(\${this.hardDrawingAngle}d\\
eg);\`)}style(t,e=!0){let{pageWidth:i,height:n}=this.place.rect;A(this.element,\`position: absolute; d\\
isplay: \${e?"block":"none"}; z-index: \${this.zIndex};
      width: \${i}px; height: \${n}px; \${t}\`)}},ht="backface-visibility: hidden; -webkit-backface-visi\\
bility: hidden;",lt=a=>[...a.querySelectorAll("img[data-image]")];var _=class{constructor(t,e,i,n,o){r(this,"place",i);r(this,"render",n);r(this,"onShow",o);r(this,"p\\
ages");r(this,"spreads");r(this,"currentPageIndex",0);r(this,"currentSpreadIndex",0);this.pages=Array.
from(t,p=>new W(p,i));let s=this.pages.length-1,h=this.pages.map((p,d)=>({first:d,last:d})),l=[];for(let p=0;p<=
s;){let d=p===s||p===0&&e;d&&this.getPage(p).setDensity(u.HARD),l.push({first:p,last:d?p:p+1}),p+=d?
1:2}this.spreads={[v.PORTRAIT]:h,[v.LANDSCAPE]:l}}getPageCount(){return this.pages.length}getPage(t){
let e=this.pages[t];if(!e)throw new Error("Invalid page number");return e}getCurrentPageIndex(){return this.
currentPageIndex}getCurrentSpreadIndex(){return this.currentSpreadIndex}setCurrentSpreadIndex(t){if(!this.
openSpreads[t])throw new Error("Invalid page");this.currentSpreadIndex=t}getSpreadIndexByPage(t){let e=this.
openSpreads.findIndex(({first:i,last:n})=>i===t||n===t);return e<0?void 0:e}show(t=this.currentPageIndex){
this.showSpread(this.getSpreadIndexByPage(t))}showNext(){this.showSpread(this.currentSpreadIndex+1)}showPrev(){
this.showSpread(this.currentSpreadIndex-1)}getTurningPages(t){let e=t===c.FORWARD,i=this.openSpreads[this.
currentSpreadIndex+(e?1:-1)],n=this.openSpreads.find(({first:o})=>o===this.currentPageIndex);if(!(!i||
!n)){if(this.place.isPortrait){let o=this.getPage(e?n.first:i.first),s=this.getPage(e?i.first:n.first);
return{flipping:o.getDensity()===u.HARD?s.newTemporaryCopy(!0):o.newTemporaryCopy(!0,!0),front:o,bottom:s}}
return{flipping:this.getPage(e?i.first:i.last),front:this.getPage(e?n.last:n.first),bottom:this.getPage(
e?i.last:i.first)}}}get openSpreads(){var t;return this.spreads[(t=this.place.orientation)!=null?t:v.
PORTRAIT]}showSpread(t=-1){let e=this.openSpreads[t];if(!e)return;let{first:i,last:n}=e,o=i===n,s=!o||
!this.place.isPortrait&&n===this.pages.length-1,h=!o||!s;this.currentSpreadIndex=t,this.render.setLeftPage(
s?this.getPage(i):void 0),this.render.setRightPage(h?this.getPage(n):void 0),this.currentPageIndex=i,
this.onShow(i)}};var bt=.003,N=class{constructor(t,e,i,n){r(this,"direction",t);r(this,"corner",e);r(this,"width");r(
this,"height");r(this,"border");r(this,"fold");this.width=Math.trunc(i),this.height=Math.trunc(n),this.
border={left:-1,top:-1,width:this.width+2,height:this.height+2};let o={x:this.width,y:this.isTop?0:this.
height};this.fold={position:o,angle:0,sheet:this.placeSheet(o,0),crease:{}}}calc(t){try{let{position:e,
angle:i,sheet:n}=this.limit(t);if(Math.abs(e.x-this.width)<=1&&Math.abs(e.y)<=1)throw new Error("Poi\\
nt is too small");return this.fold={position:e,angle:i,sheet:n,crease:this.findCrease(e,i,n)},!0}catch(e){
return!1}}getPosition(){return this.fold.position}getAngle(){return this.direction===c.FORWARD?-this.
fold.angle:this.fold.angle}getRect(){return this.fold.sheet}getActiveCorner(){let{topLeft:t,topRight:e}=this.
fold.sheet;return this.direction===c.FORWARD?t:e}getDirection(){return this.direction}getCorner(){return this.
corner}getFlippingProgress(){return Math.abs((this.fold.position.x-this.width)/(2*this.width))*100}getFlippingClipArea(){
let{sheet:t,crease:e}=this.fold,i=!e.side||!this.isTop;return pt([t.topLeft,e.top,e.side,e.bottom,i?
t.bottomLeft:void 0])}getBottomClipArea(){let{top:t,side:e,bottom:i}=this.fold.crease,n={x:this.width,
y:0},o={x:this.width,y:this.height},s=this.isTop?[n]:[t&&n,o],h=this.isTop&&!e?o:e,l=Y(t,h)>=10;return pt(
[t,...s,l?h:void 0,i,t])}getBottomPagePosition(){return{x:this.direction===c.FORWARD?0:this.width,y:0}}getShadowStartPoint(){
return this.creaseLine[0]}getShadowAngle(){let[t,e]=this.creaseLine;if(!t||!e)return 0;let i=ot([t,e],
[{x:0,y:0},{x:this.width,y:0}]);return this.direction===c.FORWARD?i:Math.PI-i}get isTop(){return this.
corner===w.TOP}get creaseLine(){let{top:t,side:e,bottom:i}=this.fold.crease;return this.isTop?[t,e!=
null?e:i]:e?[e,i]:[t,i]}limit(t){let e={x:0,y:0},i={x:0,y:this.height},[n,o]=this.isTop?[e,i]:[i,e],
s=X(n,this.width,t),h=this.findAngle(s),l=this.placeSheet(s,h);if((this.isTop?l.bottomRight:l.topRight).
x<=0){let d=Math.sqrt(this.width**2+this.height**2);s=X(o,d,s),h=this.findAngle(s),l=this.placeSheet(
s,h)}return{position:s,angle:h,sheet:l}}findAngle({x:t,y:e}){let i=this.width-t+1,n=this.isTop?e:this.
height-e,o=2*Math.acos(i/Math.sqrt(n**2+i**2)),s=n<0?-o:o,h=Math.PI-s;if(!Number.isFinite(s)||h>=0&&
h<bt)throw new Error("The G point is too small");return this.isTop?s:-s}placeSheet(t,e){let i=this.isTop?
0:-this.height,n=(o,s)=>D({x:o,y:s},t,e);return{topLeft:n(0,i),topRight:n(this.width,i),bottomLeft:n(
0,i+this.height),bottomRight:n(this.width,i+this.height)}}findCrease(t,e,i){let{width:n,height:o,border:s,
isTop:h}=this;if(e===0){let F=(n+t.x)/2;return{top:{x:F,y:0},bottom:{x:F,y:o}}}let l=(F,V)=>rt(s,F,V),
{topLeft:p,topRight:d,bottomLeft:g,bottomRight:y}=i,T=[{x:0,y:0},{x:n,y:0}],R=[{x:n,y:0},{x:n,y:o}],
U=[{x:0,y:o},{x:n,y:o}];return{top:l(T,h?[t,d]:[p,d]),side:l(R,[t,h?g:p]),bottom:l(U,[g,y])}}},pt=a=>a.
filter(t=>!!t);var G=class{constructor(t,e,i,n){r(this,"book",t);r(this,"place",e);r(this,"render",i);r(this,"setti\\
ngs",n);r(this,"calculation");r(this,"pages");r(this,"gesture");r(this,"state",m.READ);r(this,"isMan\\
ualTurn",!1)}getState(){return this.state}setState(t){t!==this.state&&(this.book.updateState(t),this.
state=t)}getCalculation(){return this.calculation}isReportingManualTurn(){return this.isManualTurn}start(t,e){
this.reset();let{place:i,render:n}=this,{height:o,pageWidth:s}=i.rect,h=i.toBook(t),l=e!=null?e:this.
getDirectionByPoint(h),p=h.y>=o/2?w.BOTTOM:w.TOP;if(!this.checkDirection(l))return!1;let d=this.book.
getPageCollection().getTurningPages(l);if(!d)return!1;let{flipping:g,front:y}=d;i.isPortrait?g.setDrawingDensity(
y.getDensity()):g.getDensity()!==y.getDensity()&&(g.setDrawingDensity(u.HARD),y.setDrawingDensity(u.
HARD)),n.setDirection(l),this.pages=d;let T=i.isPortrait?c.FORWARD:l;return this.calculation=new N(T,
p,s,o),!0}do(t){let{calculation:e,pages:i,place:n,render:o}=this;if(!e||!i||!e.calc(t))return;let{bottom:s,
flipping:h,front:l}=i,p=e.getFlippingProgress();if(s.area=e.getBottomClipArea(),s.position=e.getBottomPagePosition(),
s.angle=0,s.setHardAngle(0),h.area=e.getFlippingClipArea(),h.position=e.getActiveCorner(),h.angle=e.
getAngle(),n.isPortrait&&h.getDrawingDensity()===u.HARD){let d=Math.acos(Math.max(-1,Math.min(1,t.x/
n.rect.pageWidth)));h.setHardAngle(d*180/Math.PI),p=d/Math.PI*100}else{let d=180*(1-p/100);h.setHardAngle(
n.direction===c.FORWARD?d:-d)}o.setPageRect(e.getRect()),o.setBottomPage(s),o.setFlippingPage(h),o.setFrontPage(
l),o.setShadowData(e.getShadowStartPoint(),e.getShadowAngle(),p,n.direction)}flip(t,e=!1){this.settings.
disableFlipByClick&&!this.isPointOnCorners(t)||this.turn(t,e)}flipNext(t){this.turn(this.cornerAtSpine(
t),!1,c.FORWARD)}flipPrev(t){this.turn(this.cornerAtSpine(t),!1,c.BACK)}flipToPage(t,e){this.render.
finishAnimation();let i=this.book.getPageCollection(),n=i.getCurrentSpreadIndex(),o=i.getSpreadIndexByPage(
t);o===void 0||o===n||(o>n?(i.setCurrentSpreadIndex(o-1),this.flipNext(e)):(i.setCurrentSpreadIndex(
o+1),this.flipPrev(e)))}animateFlippingTo(t,e,i,n=!0,o=!1){let s=st(t,e),h=s.map(l=>()=>this.do(l));
this.render.startAnimation(h,this.getAnimationDuration(s.length),()=>{this.calculation&&(i&&this.commit(
o),n&&(this.reset(),this.setState(m.READ)))})}getAnimationDuration(t){return this.settings.flippingTime*
Math.min(t,1e3)/1e3}abortMove(){this.reset(),this.render.finishAnimation(),this.setState(m.READ)}reset(){
var t;for(let e of Object.values((t=this.pages)!=null?t:{}))e.hideTemporaryCopy(),e.setDrawingDensity(
e.getDensity());this.calculation=void 0,this.pages=void 0,this.gesture=void 0,this.render.setBottomPage(
void 0),this.render.setFlippingPage(void 0),this.render.setFrontPage(void 0),this.render.clearShadow()}getDirectionByPoint({
x:t}){let{pageWidth:e,width:i}=this.place.rect;return(this.place.isPortrait?t-e<=i/5:t<i/2)?c.BACK:c.
FORWARD}checkDirection(t){let e=this.book.getPageCollection(),i=e.getCurrentPageIndex();return t===c.
FORWARD?i<e.getPageCount()-1:i>=1}fold(t,e){if(this.render.finishAnimation(),!this.calculation){let i=t.
x<e.x?c.FORWARD:c.BACK;if(!this.start(e,i))return;if(this.place.isPortrait){let{pageWidth:n}=this.place.
rect,o=e.x-this.place.spine,s=i===c.FORWARD?o:n-o;this.gesture={start:e,span:Math.max(n/2,s)}}}this.
setState(m.USER_FOLD),this.do(this.findFoldPosition(t))}stopMove(t,e=!1){if(!this.calculation)return;
let{x:i}=this.calculation.getPosition(),n=this.turnsPortraitBack?i>=0:i<=0;if(this.gesture&&t){let o=this.
wayOfTurn(this.gesture,t);n=o>=this.gesture.span/2-1||e&&o>0}else e&&(n=!0);this.letFall(n,!0)}cancelMove(){
this.render.finishAnimation(),this.letFall(!1,!1)}showCorner(t){if(!(this.state!==m.READ&&this.state!==
m.FOLD_CORNER))if(this.isPointOnCorners(t)){if(this.calculation)this.do(this.findFoldPosition(t));else if(this.
start(t)){this.setState(m.FOLD_CORNER);let{pageWidth:e}=this.place.rect,i=this.pulledEdge===0?1:-1,n=o=>({
x:e-o,y:this.pulledEdge+i*o});this.animateFlippingTo(n(1),n(50),!1,!1)}}else{if(this.state===m.READ)
return;this.setState(m.READ),this.render.finishAnimation(),this.stopMove()}}isPointOnCorners(t){let{
height:e,pageWidth:i,width:n}=this.place.rect,{x:o,y:s}=this.place.toBook(t),h=Math.sqrt(i**2+e**2)/
5;return o>0&&o<n&&s>0&&s<e&&(o<h||o>n-h)&&(s<h||s>e-h)}get turnsPortraitBack(){return this.place.isPortrait&&
this.place.direction===c.BACK}get pulledEdge(){var t;return((t=this.calculation)==null?void 0:t.getCorner())===
w.BOTTOM?this.place.rect.height:0}cornerAtSpine(t){let{top:e,height:i}=this.place.rect;return{x:this.
place.spine,y:t===w.BOTTOM?e+i:e}}turn(t,e,i){if(this.render.finishAnimation(),!this.start(t,i)){this.
setState(m.READ);return}this.setState(m.FLIPPING);let{height:n,pageWidth:o}=this.place.rect,s=n/10,h={
x:o-s,y:Math.abs(this.pulledEdge-s)},l={x:-o,y:this.pulledEdge};this.turnsPortraitBack&&(h.x*=-1,l.x*=
-1),this.do(h),this.animateFlippingTo(h,l,!0,!0,e)}commit(t){this.isManualTurn=t,this.place.direction===
c.BACK?this.book.turnToPrevPage():this.book.turnToNextPage(),this.isManualTurn=!1}letFall(t,e){if(!this.
calculation)return;let{pageWidth:i}=this.place.rect,o={x:t===this.turnsPortraitBack?i:-i,y:this.pulledEdge};
this.animateFlippingTo(this.calculation.getPosition(),o,t,!0,e)}wayOfTurn({start:t},{x:e}){return this.
place.direction===c.BACK?e-t.x:t.x-e}findFoldPosition(t){let{gesture:e,place:i,pulledEdge:n}=this,{pageWidth:o}=i.
rect;if(e){let l=Math.max(0,Math.min(1,this.wayOfTurn(e,t)/e.span)),p=o*(1-2*l);return{x:this.turnsPortraitBack?
-p:p,y:n+t.y-e.start.y}}let{x:s,y:h}=i.toPage(t);return{x:this.turnsPortraitBack?-o-2*s:s,y:h}}};var St=8,z=class extends H{constructor(e,i){super();r(this,"inBlock",e);r(this,"settings");r(this,"p\\
lace",new M);r(this,"elements");r(this,"ui");r(this,"render");r(this,"flipController");r(this,"pages");
r(this,"startTimer");r(this,"touch");this.settings=tt(i)}loadFromHTML(e){let{settings:i,place:n}=this,
o=[...e];this.elements=new O(this.inBlock,i);let{block:s}=this.elements;s.append(...o),this.ui=new $(
s,this,i,()=>this.render.update()),this.ui.setHandlers(),this.render=new L(s,n,i,h=>this.updateOrientation(
h)),this.flipController=new G(this,n,this.render,i),this.pages=this.collect(o),this.render.start(),this.
pages.show(i.startPage),this.startTimer=setTimeout(()=>{this.render.update(),this.trigger("init",{page:i.
startPage,mode:this.getOrientation()})},1)}updateFromHtml(e){let{block:i}=this.elements,n=[...e],o=Math.
min(this.getCurrentPageIndex(),n.length-1);this.flipController.abortMove(),i.textContent="",i.append(
...n),this.render.reload(),this.pages=this.collect(n),this.pages.show(o),this.trigger("update",{page:this.
getCurrentPageIndex(),mode:this.getOrientation()})}turnToPage(e){this.ui.forgetTouch(),this.touch=void 0,
this.flipController.abortMove(),this.pages.show(e)}flipNext(e=w.TOP){this.flipController.flipNext(e)}flipPrev(e=w.
TOP){this.flipController.flipPrev(e)}flip(e,i=w.TOP){this.flipController.flipToPage(e,i)}turnToNextPage(){
this.pages.showNext()}turnToPrevPage(){this.pages.showPrev()}update(){this.render.update(),this.pages.
show()}clear(){this.flipController.abortMove();for(let e of this.elements.block.querySelectorAll(".v\\
orla__item"))this.inBlock.append(e);this.pages=this.collect([]),this.render.setLeftPage(void 0),this.
render.setRightPage(void 0)}destroy(){clearTimeout(this.startTimer),this.render.stop(),this.ui.removeHandlers(),
this.inBlock.remove()}getPageCount(){return this.pages.getPageCount()}getCurrentPageIndex(){return this.
pages.getCurrentPageIndex()}getPage(e){return this.pages.getPage(e)}getOrientation(){var e;return(e=
this.place.orientation)!=null?e:v.PORTRAIT}getBoundsRect(){return this.place.rect}getSettings(){return this.
settings}getState(){return this.flipController.getState()}getFlipController(){return this.flipController}getRender(){
return this.render}getUI(){return this.ui}getPageCollection(){return this.pages}startUserTouch(e){this.
getState()===m.FOLD_CORNER&&this.flipController.abortMove(),this.touch={start:e,isDragging:!1}}userMove(e,i){
let{touch:n}=this;n?(n.isDragging||(n.isDragging=J(n.start,e)),n.isDragging&&this.flipController.fold(
e,n.start)):!i&&this.settings.showPageCorners&&this.flipController.showCorner(e)}userStop(e,i=!1){let{
touch:n}=this;if(this.touch=void 0,!n)return;let o=Math.sqrt((e.x-n.start.x)**2+(e.y-n.start.y)**2);
n.isDragging?this.flipController.stopMove(e,i):!i&&o<=St&&this.flipController.flip(e,!0)}cancelUserTouch(){
this.touch=void 0,this.flipController.cancelMove()}updateState(e){this.trigger("changeState",e)}updatePageIndex(e){
this.trigger("flip",e)}updateOrientation(e){this.flipController.abortMove(),this.place.orientation=e,
this.elements.setOrientation(e),this.update(),this.trigger("changeOrientation",e)}collect(e){let i=n=>this.
updatePageIndex(n);return new _(e,this.settings.showCover,this.place,this.render,i)}};window.Vorla={PageFlip:z};var dt=document.createElement("style");dt.textContent=it;document.head.append(
dt);})();
`,
}

/**
 * Runs after PAGE_FLIP_ENGINE, because it builds the book with window.Vorla.PageFlip, and needs
 * the elements book-data, measuring and book in the page. Fonts load first, since page breaks come
 * from measured heights and a late font would shift them; a font that fails to load, or a missing
 * container, ends in an "error" message. Layout also waits until the measuring element has a
 * width. Pictures load only near the open page: at index 5 it asks for the keys of pages 5, 6, 4,
 * 7 and 3, and pages leaving that range lose their src. A hand edit here fails the test that
 * bundles the scripts afresh.
 */
export const RECIPE_BOOK_RUNTIME = `"use strict";(()=>{var le=Object.defineProperty,ge=Object.defineProperties;var me=Object.getOwnPropertyDescriptors;var q=Object.getOwnPropertySymbols;var de=Object.prototype.hasOwnProperty,fe=Object.prototype.propertyIsEnumerable;var _=(e,t,o)=>t in e?le(e,t,{enumerable:!0,configurable:!0,writable:!0,value:o}):e[t]=o,Y=(e,t)=>{for(var o in t||
(t={}))de.call(t,o)&&_(e,o,t[o]);if(q)for(var o of q(t))fe.call(t,o)&&_(e,o,t[o]);return e},K=(e,t)=>ge(
e,me(t));var B=(e,t,o)=>_(e,typeof t!="symbol"?t+"":t,o);var ue=[0,1,-1,2,-2],N=class{constructor(){B(this,"near",[])}keepNear(t,o){let i=ue.map(s=>t[o+s]).filter(
s=>s!==void 0);for(let s of this.near)if(!i.includes(s))for(let r of U(s))r.removeAttribute("src"),H(
r,"\\u2026");this.near=i;let n=i.reduce((s,r)=>s.concat(U(r)),[]);return Array.from(new Set(n.map(s=>{
var r;return(r=s.dataset.image)!=null?r:""})))}show(t,o){var n;let i=new Map(t.map(({key:s,uri:r})=>[
s,r]));for(let s of this.near)for(let r of U(s)){let c=i.get((n=r.dataset.image)!=null?n:"");c===null&&
H(r,o,!0),!(!c||c===r.src)&&(r.onload=()=>H(r,""),r.onerror=()=>{r.removeAttribute("src"),H(r,o,!0)},
r.src=c)}}},U=({element:e})=>Array.from(e.querySelectorAll("img[data-image]"));function H(e,t,o=!1){
var i;e.nextElementSibling&&(e.nextElementSibling.textContent=t),(i=e.parentElement)==null||i.classList.
toggle("missing",o)}function a(e,t="",...o){let i=document.createElement(e);t&&(i.className=t);for(let n of o)n!==void 0&&
i.append(n);return i}function O(e,t,...o){let i=a("button",e,...o);return i.type="button",i.addEventListener(
"click",n=>{n.stopPropagation(),t()}),i}function w(e,t=""){let o=a("img");return o.alt="",o.dataset.
image=e,a("figure",t,o,a("span","image-status","\\u2026"))}var he=.35,Pe=16,z=4/3;function E(e,t){var c;let{body:o}=e.page,i=()=>o.lastElementChild?e.roomBelow(
o.lastElementChild,"bottom"):0;if(i()<he*o.clientHeight)return!1;let n=o.querySelector(".recipe-head\\
ing");n==null||n.classList.add("no-image"),(c=n==null?void 0:n.querySelector(".recipe-image"))==null||
c.remove();let s=w(\`\${t}:cover\`,"dish-photo"),r=Math.min(i()-2*Pe,.9*o.clientWidth/z);return s.style.
height=\`\${r}px\`,s.style.width=\`\${r*z}px\`,o.append(s),!0}var V=5e3,ke=.2;function S(e,t,o=!1){let i=a("p","",e.slice(0,V)),n=t(i,o);return{element:n,divide(s,r){
var l,g;let c=(g=(l=n.closest(".page-body"))==null?void 0:l.clientHeight)!=null?g:0;if(!r&&s.roomBelow(
n,"top")<ke*c)return;let p=ye(s,n,i,e);return p>0?[S(e.slice(p),t,!0)]:void 0}}}function ye(e,t,o,i){
var p,l;let n=ve(i.slice(0,V),e.data.language),s=g=>(o.textContent=n.slice(0,g).join(""),e.fits(t)),
r=0,c=n.length-1;for(;r<c;){let g=Math.ceil((r+c)/2);s(g)?r=g:c=g-1}return s(we(n,r)),(l=(p=o.textContent)==
null?void 0:p.length)!=null?l:0}var R;function I(e,t){var n;if(!("Segmenter"in Intl))return e;R!=null||
(R=new Intl.Segmenter(t,{granularity:"word"}));let o=R.segment((n=e.textContent)!=null?n:"");e.textContent=
"";let i=!1;for(let{segment:s,isWordLike:r=!1}of o)i&&r&&e.append(a("wbr")),e.append(s),i=r;return e.
classList.add("whole-words"),e}var F=e=>{var t,o;return e.length+((o=(t=e.match(/[\\u2e80-\\uffef]/g))==
null?void 0:t.length)!=null?o:0)};function ve(e,t){return"Segmenter"in Intl?Array.from(new Intl.Segmenter(
t).segment(e),({segment:o})=>o):Array.from(e)}var j=/^\\s/,J=/^[\\p{Script=Latin}\\p{Script=Cyrillic}\\p{Script=Greek}\\p{N}'’]/u,
be=/^[，。、；：！？）》」』”’…—,.;:!?)\\]%℃°]/u,Be=/^[（《「『“‘([]/u;
function we(e,t){for(let o=t;o>0;o--){let[i="",n=""]=e.slice(o-1,o+1);if(j.test(i))return o;if(j.test(
n))return o+1;if(!be.test(n)&&!Be.test(i)&&!(J.test(i)&&J.test(n)))return o}return t}function Q(e,t,o){let{copy:i,copyForOne:n,language:s}=e.data,r=[],c=[e.newPage("contents")],p=t.map(
({name:m,recipes:P},k)=>{let u=(P.length===1?n:i).recipes;return S(m,b=>O("block toc-category toc-li\\
nk",()=>{var d;return o((d=r[k])==null?void 0:d[0])},b,a("span","toc-count",\`\${P.length} \${u}\`)))});
e.set(p,()=>c.push(e.newPage("contents")));let l=e.data.recipes.filter(({image:m})=>m).slice(3),g=l[l.
length-1];g&&E(e,g.id);for(let[m,{name:P,recipes:k}]of t.entries()){let u=p[m]&&e.pageOf(p[m]),b=[];
r.push(b);let d=()=>{let h=e.newPage("contents");h.listedOn=u,h.body.append(O("toc-back",()=>o(u),\`\\u2190\\
 \${i.contents}\`)),b.push(h)},f=k.map(({recipe:h,pages:[T]})=>S(h.name,W=>O("block toc-row toc-link",
()=>o(T),Se(h),I(W,s),a("span","toc-dots"),a("span","toc-number",String(T==null?void 0:T.number))))),
M=S(P,h=>a("div","block category-heading",I(h,s)));d(),e.set([K(Y({},M),{isLabel:!0}),...f],d);let L=k.
filter(({recipe:h})=>h.image),C=L[L.length>>1];C&&E(e,C.recipe.id);for(let[h,{pages:T}]of k.entries()){
let W=f[h]&&e.pageOf(f[h]);for(let pe of T)pe.listedOn=W}}return{indexPages:c,listPages:r}}function Se({
id:e,name:t,image:o}){let[i=""]=t;return o?w(\`\${e}:cover\`,"toc-photo"):a("span","toc-initial",i)}function X(e,t){let{copy:o,copyForOne:i,recipes:n,totals:s}=e.data,r=e.newPage("cover"),c=n.filter(({
image:g})=>g).slice(0,2).map(({id:g})=>w(\`\${g}:cover\`,"cover-photo")),p=(s.recipes===1?i:o).recipes,
l=a("div","cover-seal",a("strong",s.recipes>999?"many":"",String(s.recipes)),p);return r.body.append(
a("h1","cover-title",a("span","",o.coverLine1),a("span","",o.coverLine2)),a("div",\`cover-collage\${c.
length>0?"":" no-images"}\`,...c,l),O("cover-open cover-open-button",t,\`\${o.open} \\u2192\`)),r}function Z(e){
let{copy:t,copyForOne:o,recipes:i,totals:n}=e.data,s=e.newPage("overview"),r=[["chapters",n.categories,
t.categoryUnit],["collected",n.recipes,t.recipeUnit],["pickedTotal",n.picked,t.pickedUnit],["cookedT\\
otal",n.cooked,t.cookedUnit]].filter(([,l],g)=>l>0||g<2),c=a("p","overview-note",t.scopeNote);s.body.
append(a("h1","overview-title",t.overviewTitle),a("dl",\`book-totals\${r.length>2?" has-activity":""}\`,
...r.map(([l,g,m])=>a("div","",a("dt","",String(g),m&&a("span","stat-unit",m)),a("dd","",(g===1?o:t)[l])))),
c),e.fits(c)||c.remove();let[,,p]=i.filter(({image:l})=>l);return p&&E(e,p.id),s}var Ee=30,xe=60,Te=2,D=class{constructor(t,o){B(this,"data",t);B(this,"measuring",o);B(this,"recipeP\\
ages",[]);B(this,"contentsPages",[]);B(this,"pages",new Map);B(this,"page")}newPage(t,o=this.data.copy.
title){let i=a("div","page-body"),n=a("section",\`paper \${t}\`,a("header","",o),i);n.dataset.kind=t;let s={
recipe:this.recipePages,contents:this.contentsPages}[t];return this.page={kind:t,element:n,body:i,heading:o,
number:s?s.length+1:0},s==null||s.push(this.page),this.pages.set(n,this.page),this.workOn(this.page),
this.page}workOn(t){this.page=t,this.measuring.textContent="",this.measuring.append(t.element)}pageOf({
element:t}){return this.pages.get(t.closest(".paper"))}roomBelow(t,o){return this.page.body.getBoundingClientRect().
bottom-t.getBoundingClientRect()[o]}fits(t){return this.roomBelow(t,"bottom")>=Te}set(t,o){var s,r;let i=[
...t],n=!0;for(;i.length>0;){let c=i.slice(0,Ee);this.page.body.append(...c.map(({element:m})=>m)),this.
tighten(c,i);let p=c.findIndex(({element:m})=>!this.fits(m)),l=c[p];if(!l){i.splice(0,c.length),n=!1;
continue}for(let{element:m}of c.slice(p+1))m.remove();let g=(s=l.divide)==null?void 0:s.call(l,this,
n&&p===0);if(g)i.splice(0,p+1,...g);else{for(;(r=c[p-1])!=null&&r.isLabel;)p--;n&&p===0&&(p=1);for(let{
element:m}of c.slice(p))m.remove();i.splice(0,p)}o(),n=!0}}tighten(t,o){var n;let i=(n=t[t.length-1])==
null?void 0:n.element;!i||t.length<o.length||this.fits(i)||this.roomBelow(i,"bottom")<-xe||(this.page.
body.classList.add("tight"),this.fits(i)||this.page.body.classList.remove("tight"))}};function te(e,t){let{copy:o}=e.data,i=[e.newPage("recipe",t.name)];e.set([Le(e,t),...oe(e.data,t.ingredients),
...He(o,t.blocks)],()=>i.push(e.newPage("recipe",\`\${t.name} \\xB7 \${o.continued}\`)));let n=Oe(e,i)?i:
i.slice(-1);return t.image&&n.some(s=>(e.workOn(s),E(e,t.id))),i}function Oe(e,[t,o,i]){let n=t==null?
void 0:t.body.querySelector(":scope > .ingredients");if(!t||!o||i||!n)return!1;let s=[];for(let l=n.
nextElementSibling;l;l=l.nextElementSibling)s.push(l);let r=l=>{var g;return(g=l==null?void 0:l.querySelector(
".step-number"))==null?void 0:g.textContent},c=r(s[s.length-1])===r(o.body.firstElementChild);if(s.length===
0||c)return!1;let p=o.body.lastElementChild;return o.body.prepend(...s),!p||e.fits(p)?!0:(t.body.append(
...s),!1)}var Me=30;function Le(e,t){let{id:o,name:i,image:n,category:s,duration:r,cookedCount:c,planCount:p}=t,
{copy:l,copyForOne:g,language:m}=e.data,P=(d,f)=>f>0?\`\${d} \${f} \${(f===1?g:l).times}\`:"",k=[["catego\\
ry",s],[\`recipe-title\${F(i)>Me?" long":""}\`,i],["meta",r],["counts",P(l.cooked,c)],["counts",P(l.picked,
p)]].filter(([,d])=>d).map(([d,f])=>S(f,M=>a("div",\`block \${d}\`,I(M,m)))),u=a("div","recipe-info",...k.
map(({element:d})=>d)),b=n?w(\`\${o}:cover\`,"recipe-image"):void 0;return{element:a("div",\`recipe-head\\
ing\${n?"":" no-image"}\`,u,b),divide(){var L,C;let d=k.findIndex(({element:h})=>!e.fits(h)),[f,...M]=d<
0?[]:k.slice(d);return f&&[...(C=(L=f.divide)==null?void 0:L.call(f,e,!0))!=null?C:[f],...M]}}}var Ce=74,
Re=6,Ie=.68,ee=7.5,$e=300;function oe(e,t){let{copy:o}=e,i=t.findIndex(({text:p})=>p.length>$e),n=i<
0?t:t.slice(0,i),s=n.length>0?[ne(e,n)]:[],r=t[i];if(!r)return s;let c=S(r.text,(p,l)=>{let g=l?\`\${o.
ingredients} \\xB7 \${o.continued}\`:o.ingredients;return a("div","block ingredient",a("div","block-lab\\
el",g),p)});return[...s,c,...oe(e,t.slice(i+1))]}function ne(e,t){let o=(e.width-Ce)/2,i=(r,c)=>ee*F(
r+c)>o-Re||ee*F(c)>Ie*o,n=t.map(({name:r,amount:c})=>{let p=a("p","",a("span","ingredient-name",r));
return c&&p.append(" ",a("span","ingredient-amount",c)),a("div",\`block ingredient\${i(r,c)?" wide":""}\`,
p)}),s=a("div","ingredients-grid",...n);return{element:a("div","ingredients",a("div","block-label",e.
copy.ingredients),s),divide(r){let c=r.roomBelow(n[n.length-1],"bottom")-r.roomBelow(s,"bottom"),p=n.
findIndex(l=>r.roomBelow(l,"bottom")<c);if(!(p<=0)){for(let l of n.slice(p))l.remove();return[ne(e,t.
slice(p))]}}}}function He(e,t){if(t.length===0)return[];let o=[{element:a("div","block-label",e.steps),
isLabel:!0}];for(let{key:i,number:n,text:s,image:r}of t){if(o.push(S(s,p=>a("div","block step",a("sp\\
an","step-number",String(n)),p))),!r)continue;let c=a("div","image-caption",\`\${e.step} \${n}\`);o.push(
{element:a("div","step-figure",c,w(i))})}return o}function ie(e,t,o,i){var k;let n=new D(e,t),s=new Map(e.recipes.map(u=>[u.id,u])),r=e.chapters.map(({
name:u,ids:b})=>({name:u,recipes:b.flatMap(d=>{let f=s.get(d);return f?[{recipe:f,pages:te(n,f)}]:[]})})),
c=X(n,o),p=Z(n),{indexPages:l,listPages:g}=Q(n,r,i),m=n.newPage("end","");m.body.append(a("h1","end-\\
title",e.copy.end));let P=[c,p,...l];for(let[u,{recipes:b}]of r.entries()){P.push(...(k=g[u])!=null?
k:[]);for(let d of b)P.push(...d.pages)}P.push(m);for(let u of P)Ne(u,n);return P}function Ne({kind:e,
element:t,heading:o,number:i},{data:n,contentsPages:s}){let r=a("footer");e==="contents"&&(r.textContent=
\`\${n.copy.contents} \\xB7 \${i} / \${s.length}\`),e==="recipe"&&(r.textContent=String(i),r.dataset.label=
o),t.append(r)}var v=[],re=new N,y,x=0;function G(e){var t;(t=window.ReactNativeWebView)==null||t.postMessage(JSON.
stringify(e))}function ce(e){e&&$.turnTo(v.indexOf(e))}var $={next:()=>x<v.length-1&&(y==null?void 0:
y.flipNext()),previous:()=>x>0&&(y==null?void 0:y.flipPrev()),turnTo:e=>v[e]&&(y==null?void 0:y.turnToPage(
e)),contents(){var t;let e=v[x];ce((t=e==null?void 0:e.listedOn)!=null?t:(e==null?void 0:e.kind)==="\\
contents"?e:v.find(({kind:o})=>o==="contents"))},setImages:e=>re.show(e,A.copy.imageUnavailable),setColors(e){
for(let[t,o]of Object.entries(e))document.documentElement.style.setProperty(t,o)},report(e=!1){var s;
let{kind:t="cover",number:o=0}=(s=v[x])!=null?s:{},i=t==="recipe"?"recipe":"contents",n=v.filter(r=>r.
kind===i).length;G({type:"page",current:x+1,total:v.length,kind:t,number:o,count:n,turned:e}),G({type:"\\
images",keys:re.keepNear(v,x)})}};window.recipeBook=$;var se,ae,A=JSON.parse((ae=(se=document.getElementById(
"book-data"))==null?void 0:se.textContent)!=null?ae:"");async function Fe(){await De();let e=document.
getElementById("measuring"),t=document.getElementById("book");if(!e||!t)throw new Error("The page la\\
cks its containers");for(;e.offsetWidth===0;)await new Promise(n=>setTimeout(n,20));v.push(...ie(A,e,
$.next,ce)),e.remove();let{width:o,height:i}=A;y=new window.Vorla.PageFlip(t,{width:o,height:i,size:"\\
fixed",usePortrait:!0,autoSize:!1,showCover:!1,drawShadow:!0,maxShadowOpacity:.2,flippingTime:450,mobileScrollSupport:!0,
showPageCorners:!0,disableFlipByClick:!1}),y.on("flip",({data:n,object:s})=>{x=n,$.report(s.getFlipController().
isReportingManualTurn())}),y.loadFromHTML(v.map(({element:n})=>n)),$.report()}async function De(){let{
fonts:e}=document;await Promise.all(A.fontFamilies.map(async t=>{let o=\`16px "\${t}"\`;if((await e.load(
o)).length===0||!e.check(o))throw new Error(\`\${t} is missing\`)})),await e.ready}Fe().catch(()=>G({type:"\\
error"}));})();
`
