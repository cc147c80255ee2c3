"""Holds the shipped languages complete. The game would fall back to English, so nothing else notices a gap."""
import json
import unittest
from pathlib import Path

from bake.steps.text import read_terms

ROOT = Path(__file__).resolve().parents[2]
# Each language's folder of terms, and its folder of the server's pages.
LANGUAGES = {"ja": "jp", "ko": "kr", "zh-Hant": "tw", "zh-Hans": "cn",
             **{code: code for code in "es fr pt de it vi th id".split()}}
PAGES = {"help", "reincarnation", "previous_life_dungeon", "partner_apps", "welcome", "calendar", "sign_in"}
# The game asks for these in English, unless it is in one of the first four.
LEGAL_PAGES = {"terms", "privacy", "support"}


def terms(language):
    return {term for term, *_ in read_terms(sorted((ROOT / "content/text" / language).glob("*.json")))}


def server_lines(code):
    return set(json.loads((ROOT / "server/pages" / code / "texts.json").read_text(encoding="utf-8")))


class TranslationTest(unittest.TestCase):
    def test_no_language_lacks_a_term(self):
        for language in LANGUAGES:
            with self.subTest(language):
                self.assertEqual(sorted(terms("en") - terms(language)), [])

    def test_the_server_speaks_every_language(self):
        for index, code in enumerate(LANGUAGES.values()):
            with self.subTest(code):
                pages = {path.stem for path in (ROOT / "server/pages" / code).glob("*.html")}
                self.assertEqual(pages, PAGES | LEGAL_PAGES if index < 4 else PAGES)
                self.assertEqual(server_lines(code), server_lines("en"))
