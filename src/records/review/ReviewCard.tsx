/*
 * Stacks its children in a Card with even gaps, under a heading if a title is given; the totals
 * card goes without one.
 */
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { Card } from '../../frame/controls/Card'
import { SectionHeading } from '../../frame/controls/SectionHeading'

interface ReviewCardProps {
  title?: string
  children: ReactNode
}

export function ReviewCard({ title, children }: ReviewCardProps) {
  return (
    <Card style={styles.card}>
      {title && <SectionHeading>{title}</SectionHeading>}
      {children}
    </Card>
  )
}

const styles = StyleSheet.create({ card: { gap: 12 } })
