/*
 * Builds the tab bar from a table of route names and icons, in the table's order. Screens out of
 * focus are neither detached nor frozen, so they keep their state and go on rendering.
 */
import { MaterialIcons } from '@expo/vector-icons'
import { Tabs } from 'expo-router/js-tabs'
import type { ComponentProps } from 'react'

/**
 * Each name must match a route beside this layout, and the icon type lets the compiler catch a
 * misspelt icon.
 */
const TABS: { name: string; icon: ComponentProps<typeof MaterialIcons>['name'] }[] = [
  { name: 'index', icon: 'menu-book' },
  { name: 'pantry', icon: 'shopping-basket' },
  { name: 'plan', icon: 'event-note' },
  { name: 'record', icon: 'rate-review' },
]

export function AppLayout() {
  return (
    <Tabs detachInactiveScreens={false} screenOptions={{ headerShown: false, freezeOnBlur: false }}>
      {TABS.map(({ name, icon }) => (
        <Tabs.Screen
          key={name}
          name={name}
          options={{
            tabBarIcon: ({ color, size }) => <MaterialIcons name={icon} color={color} size={size} />,
          }}
        />
      ))}
    </Tabs>
  )
}
