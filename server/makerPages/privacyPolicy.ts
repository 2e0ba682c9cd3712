import type { PageTexts } from './pageTexts'

// Whoever lets the app send something new off the phone adds a line to the second section, in each language.
export const privacyPolicy: PageTexts = {
  zh: {
    title: '隐私政策',
    introduction: 'Quorvel 用来管理家里的厨房。你写进去的内容留在你的手机上；会离开手机的，都逐项写在下面。',
    sections: [
      {
        heading: '留在手机上的',
        points: [
          '食谱、计划、购物清单、家中食材、做饭记录、照片和设置，都存在手机里 App 自己的空间，其他 App 读不到。在浏览器里使用时，存在这个浏览器里。',
          '卸载 App 会删除这些内容。',
          '如果你打开了手机系统自带的备份，系统会把其中的文字内容存进你自己的云账号；换手机时，照片也会直接传到新手机。',
        ],
      },
      {
        heading: '会离开手机的',
        points: [
          '使用情况：打开了哪些页面、点了哪些按钮、改动了哪一类内容，附带时间、手机型号、App 版本和一个随机编号。其中会出现家中食材、标签和分类的名称，以及计划和记录的日期；不含食谱内容、备注和照片。',
          'AI 功能：只在你使用时发送。排计划时发送食谱的名称、分类和主要食材，以及你写的要求；用家中食材找菜时发送食材名称。',
          '导入食谱：只在你导入时发送。App 会像浏览器一样打开链接指向的网站；链接、网页里的文字和图片地址、你粘贴的文字和选的照片会发到服务器识别。照片识别完就删除，最多保留约一小时。允许通知时，还会附上用来通知这部手机的编号。',
          '分享链接：只在你生成链接时发送。食谱里写的内容和照片会存在服务器上，拿到链接的人都能看到，90 天后删除。同一个随机编号也会存下来，但不会显示给别人。',
          '邀请点菜：只在你生成邀请时发送。所选食谱的内容和照片、厨房的名称和头像、标题和备注会存在服务器上，拿到链接的人都能看到。客人写下的名字、忌口和选的菜也存在那里，只有你看得到。删除邀请记录时，这些一并删除。允许通知时，还会附上用来通知这部手机的编号。',
          '精选小册：打开小册或设置时，App 会向服务器要小册的目录；翻看和搜索时，再要用到的那几页和图片。服务器由此知道这部手机要过哪些；请求不附带你的内容。',
          'PDF 食谱册：在手机上由手机自己生成。在浏览器里使用时，食谱的内容和照片会发到服务器，排成 PDF 发回来，服务器上不保留。',
          '登录：你的邮箱地址，用来发送验证码和认出你的账号。不登录也能使用 App。',
          '云端备份：只在你登录并打开自动备份后进行。食谱、计划、购物清单、家中食材、做饭记录、设置和其中的照片会加密存放在服务器的硬盘上，密钥由运营服务器的人保管。关闭自动备份后，已有的备份会保留。',
          '帮助与反馈：你写的内容、附上的图片、App 版本和同一个随机编号。',
          '启动时，App 会访问一个公共网页（www.example.com）来接通网络；有没有新版本，会向应用商店或提供安装包的网址查询。两者都不附带你的内容。',
          '食谱图片如果来自网址，App 会从那个网址下载。',
        ],
      },
      {
        heading: '发出去以后',
        points: [
          '这些内容由运营服务器的人保管，也就是你现在看到的这个网页所在的服务器。AI 的问题可能会转交给运营者选用的语言模型。',
          'App 里没有广告，也没有其他公司的统计工具。',
          '想知道服务器上有什么，或者想删除，请在 App 的“帮助与反馈”里写信，并写上你登录用的邮箱。',
        ],
      },
    ],
  },
  'zh-Hant': {
    title: '隱私權政策',
    introduction: 'Quorvel 用來管理家裡的廚房。你寫進去的內容留在你的手機上；會離開手機的，都逐項寫在下面。',
    sections: [
      {
        heading: '留在手機上的',
        points: [
          '食譜、計劃、購物清單、家中食材、做飯記錄、照片和設定，都存在手機裡 App 自己的空間，其他 App 讀不到。在瀏覽器裡使用時，存在這個瀏覽器裡。',
          '解除安裝 App 會刪除這些內容。',
          '如果你開啟了手機系統內建的備份，系統會把其中的文字內容存進你自己的雲端帳號；換手機時，照片也會直接傳到新手機。',
        ],
      },
      {
        heading: '會離開手機的',
        points: [
          '使用情況：開啟了哪些頁面、點了哪些按鈕、更動了哪一類內容，附帶時間、手機型號、App 版本和一個隨機編號。其中會出現家中食材、標籤和分類的名稱，以及計劃和記錄的日期；不含食譜內容、備註和照片。',
          'AI 功能：只在你使用時傳送。排計劃時傳送食譜的名稱、分類和主要食材，以及你寫的要求；用家中食材找菜時傳送食材名稱。',
          '匯入食譜：只在你匯入時傳送。App 會像瀏覽器一樣開啟連結指向的網站；連結、網頁裡的文字和圖片網址、你貼上的文字和選的照片會傳到伺服器辨識。照片辨識完就刪除，最多保留約一小時。允許通知時，還會附上用來通知這支手機的編號。',
          '分享連結：只在你建立連結時傳送。食譜裡寫的內容和照片會存在伺服器上，拿到連結的人都看得到，90 天後刪除。同一個隨機編號也會存下來，但不會顯示給別人。',
          '邀請點菜：只在你建立邀請時傳送。所選食譜的內容和照片、廚房的名稱和頭像、標題和備註會存在伺服器上，拿到連結的人都看得到。客人寫下的名字、忌口和選的菜也存在那裡，只有你看得到。刪除邀請記錄時，這些會一併刪除。允許通知時，還會附上用來通知這支手機的編號。',
          '精選小冊：打開小冊或設定時，App 會向伺服器要小冊的目錄；翻看和搜尋時，再要用到的那幾頁和圖片。伺服器由此知道這支手機要過哪些；請求不附帶你的內容。',
          'PDF 食譜冊：在手機上由手機自己製作。在瀏覽器裡使用時，食譜的內容和照片會傳到伺服器，排成 PDF 傳回來，伺服器上不保留。',
          '登入：你的電子郵件地址，用來寄送驗證碼和認出你的帳號。不登入也能使用 App。',
          '雲端備份：只在你登入並開啟自動備份後進行。食譜、計劃、購物清單、家中食材、做飯記錄、設定和其中的照片會加密存放在伺服器的硬碟上，金鑰由營運伺服器的人保管。關閉自動備份後，已有的備份會保留。',
          '說明與意見回饋：你寫的內容、附上的圖片、App 版本和同一個隨機編號。',
          '啟動時，App 會連線到一個公開網頁（www.example.com）來接通網路；有沒有新版本，會向應用程式商店或提供安裝檔的網址查詢。兩者都不附帶你的內容。',
          '食譜圖片如果來自網址，App 會從那個網址下載。',
        ],
      },
      {
        heading: '送出以後',
        points: [
          '這些內容由營運伺服器的人保管，也就是你現在看到的這個網頁所在的伺服器。AI 的問題可能會轉交給營運者選用的語言模型。',
          'App 裡沒有廣告，也沒有其他公司的統計工具。',
          '想知道伺服器上有什麼，或者想刪除，請在 App 的意見回饋裡寫信，並寫上你登入用的電子郵件地址。',
        ],
      },
    ],
  },
  en: {
    title: 'Privacy policy',
    introduction:
      'Quorvel looks after the kitchen of a household. What you write into it stays on your phone. Everything that does leave the phone is listed below.',
    sections: [
      {
        heading: 'What stays on the phone',
        points: [
          'Recipes, plans, the shopping list, the food at home, cooking records, photos and settings are kept in the app’s own space, which other apps can’t read. If you use the app in a browser, they are kept in that browser.',
          'Removing the app deletes them.',
          'If your phone’s own backup is turned on, the system stores the written part in your own cloud account. When you move to a new phone, it also hands over the photos.',
        ],
      },
      {
        heading: 'What leaves the phone',
        points: [
          'How you use the app: which screens you open, which buttons you press and what kind of thing you change, with the time, the phone’s model, the app’s version and a random number. This includes the names of food at home, tags and categories, and the dates of plans and records. It never includes what a recipe says, notes or photos.',
          'AI features, and only when you use them: to plan meals, the names, categories and main ingredients of your recipes and the wishes you type; to match recipes with the food at home, the names of ingredients.',
          'Importing recipes, and only when you do: the app opens the site that a link leads to, as a browser would. The link, the words and picture addresses of its page, the text you paste and the photos you pick go to the server to be read. Photos are deleted once they have been read, and after about an hour at the latest. If you allow notifications, the number by which this phone can be notified goes along.',
          'Sharing a recipe by a link, and only when you make one: what the recipe says, and its photos. Anyone who has the link can see them. They are deleted after 90 days. The same random number is kept with them, but shown to nobody.',
          'Inviting guests to choose dishes, and only when you make an invitation: what the chosen recipes say and their photos, your kitchen’s name and picture, the title and the note. Anyone who has the link can see them. The names, notes and choices that guests send are kept there too, and only you can see those. All of it is deleted when you delete the invitation. If you allow notifications, the number by which this phone can be notified goes along.',
          'Booklets of curated recipes: the app asks the server which booklets there are when you open them or the settings, and for the pages and pictures that you then look at or search. So the server learns which ones this phone has asked for. The requests carry nothing of yours.',
          'The PDF cookbook: on a phone it is made by the phone itself. If you use the app in a browser, the recipes and their photos go to the server, which sends them back as PDF files and keeps nothing.',
          'Signing in: your e-mail address, to send you the code and to recognize your account. The app works without signing in.',
          'Cloud backup, and only once you have signed in and turned it on: recipes, plans, the shopping list, the food at home, cooking records, settings and their photos. They are encrypted on the server’s disk, and whoever runs the server holds the key. Turning it off keeps the backups already made.',
          'Help & Feedback: what you write, the pictures you add, the app’s version and the same random number.',
          'At each start the app opens a public web page (www.example.com) to wake the connection. It asks the app store, or the address that offers its packages, for the newest version. Neither request carries anything of yours.',
          'If a recipe’s picture has a web address, the app downloads it from there.',
        ],
      },
      {
        heading: 'Once it is sent',
        points: [
          'It is kept by whoever runs the server that shows you this page. Questions to the AI may be passed on to a language model of their choice.',
          'The app has no advertising and no tracking by other companies.',
          'To learn what the server keeps about you, or to have it deleted, write through Help & Feedback in the app. Name the e-mail address that you sign in with.',
        ],
      },
    ],
  },
}
