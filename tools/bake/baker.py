"""Runs the jobs whose sources changed, in parallel, and keeps the build folder equal to what the jobs make."""
import hashlib
import importlib
import json
import marshal
import os
from pathlib import Path

from .job import BakeError, Output

CODE = Path(__file__).parent
LEDGER = "bake.json"
SPRITE_INDEX = "assets/sprites.json"


class Report:
    """The names of the jobs whose files were written, and the error messages."""

    def __init__(self):
        self.baked = []
        self.errors = []


def bake(project, build, cache=None):
    """Brings `build` up to date. `cache` is a folder of finished jobs that several checkouts may share."""
    report = Report()
    before = _read_ledger(build)
    ledger, pending = {}, []
    for name, digest, job in _plan(project, report):
        entry = before.get(name, {"digest": None, "files": [], "sprites": {}})
        if entry["digest"] != digest or not all(os.path.exists(f"{build}/{file}") for file in entry["files"]):
            entry = {**entry, "digest": None}
            pending.append((name, digest, job))
        ledger[name] = entry

    if pending:
        # Noted first, so that a bake stopped halfway never takes a half-replaced job for a finished one.
        _replace(build / LEDGER, json.dumps({**before, **ledger}).encode())
    for (name, digest, _), result in zip(pending, _run_all(pending, build, cache)):
        if isinstance(result, str):
            report.errors.append(result)
        else:
            ledger[name] = {"digest": digest, **result}
            report.baked.append(name)

    makers = _find_makers(ledger, report)
    for file in {file for entry in before.values() for file in entry["files"]} - makers.keys():
        (build / file).unlink(missing_ok=True)
    if pending or ledger != before or not (build / SPRITE_INDEX).exists():
        sprites = {key: sprite for entry in ledger.values() for key, sprite in entry["sprites"].items()}
        _replace(build / SPRITE_INDEX, json.dumps(sprites, sort_keys=True, separators=(",", ":")).encode())
        _replace(build / LEDGER, json.dumps(ledger).encode())
    report.errors = list(dict.fromkeys(report.errors))
    return report


def _plan(project, report):
    """Yields the name, digest and job of all that the modules and packages in steps/ plan."""
    digests = {}

    def digest_of(paths, root):
        for path in paths:
            if path not in digests:
                name = os.path.relpath(path, root).encode()
                digests[path] = hashlib.sha256(name + b"\0" + path.read_bytes()).digest()
        return b"".join(digests[path] for path in paths)

    shared_code = digest_of(sorted(CODE.glob("*.py")), CODE)
    for step in sorted((CODE / "steps").glob("[a-z]*")):
        code = shared_code + digest_of(sorted(step.rglob("*.py")) if step.is_dir() else [step], CODE)
        try:
            for job in importlib.import_module(f"{__package__}.steps.{step.stem}").plan(project):
                digest = hashlib.sha256(code + digest_of(job.sources, project.root)).hexdigest()
                yield f"{step.stem}:{os.path.relpath(job.sources[0], project.root)}", digest, job
        except BakeError as error:
            report.errors.append(str(error))


def _run_all(pending, build, cache):
    work = [(job, build, cache and cache / digest) for _, digest, job in pending]
    if len(work) < 2:
        return [_run(*item) for item in work]
    from concurrent.futures import ProcessPoolExecutor  # Slow to import, and most bakes have nothing to do.

    with ProcessPoolExecutor(min(len(work), os.cpu_count())) as pool:
        return list(pool.map(_run, *zip(*work)))


def _run(job, build, cached):
    """Writes one job's files; returns its ledger entry, or its error message."""
    if cached and cached.exists():
        files, sprites = marshal.loads(cached.read_bytes())
    else:
        output = Output()
        try:
            job.function(output, *job.arguments)
        except BakeError as error:
            return str(error)
        except (OSError, ValueError) as error:
            return str(BakeError(job.sources[0], 1, error))
        files, sprites = output.files, output.sprites
        if cached:
            _replace(cached, marshal.dumps((files, sprites)))
    for file, data in files.items():
        _replace(build / file, data)
    return {"files": list(files), "sprites": sprites}


def _find_makers(ledger, report):
    """Maps each file to the job that makes it. Jobs that claim the same file are reported and will run again."""
    makers = {}
    for name, entry in ledger.items():
        for file in entry["files"]:
            first = makers.setdefault(file, name)
            if first != name:
                message = f"{file} is also made by {first.partition(':')[2]}"
                report.errors.append(str(BakeError(name.partition(":")[2], 1, message)))
                for claimant in (first, name):
                    ledger[claimant] = {**ledger[claimant], "digest": None}
    return makers


def _read_ledger(build):
    try:
        return json.loads((build / LEDGER).read_bytes())
    except (FileNotFoundError, ValueError):
        return {}


def _replace(path, data):
    path.parent.mkdir(parents=True, exist_ok=True)
    temporary = path.with_name(f".{path.name}.{os.getpid()}")
    temporary.write_bytes(data)
    temporary.replace(path)
