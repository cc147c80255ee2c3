"""Bakes the readable sources of content/ into the asset tree. docs/content.md describes the formats."""
