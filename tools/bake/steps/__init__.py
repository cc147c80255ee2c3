"""One module or package for each kind of source. Each has `plan(project)`, which yields that kind's jobs.

Planning happens on every build, so it only lists files; reading and heavy imports belong in the jobs.
"""
