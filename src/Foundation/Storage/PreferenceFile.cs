using System.Text.Json;
using System.Text.Json.Serialization;
using VovUzorudid.Diagnostics;

namespace Coppermere.Storage;

/// <summary>The file with all preferences. It is replaced in one step, and the previous version stays as a backup.</summary>
internal sealed class PreferenceFile(string folder)
{
    private static readonly JsonSerializerOptions Options = new()
    {
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        RespectNullableAnnotations = true,
    };

    private const string DamagedSuffix = ".damaged"; // damaged files are kept, with this suffix added to their name
    private const int MaxTries = 10; // reading is retried, because another program may have the file open for a moment
    private const int RetryDelay = 50; // milliseconds

    private readonly string _path = Path.Combine(folder, "preferences.json");

    private (DateTime Time, long Length)? _lastStamp; // time and size of the file when this process last read or wrote it

    private string BackupPath => _path + ".last";

    /// <summary>No other copy of the game has written the file since this one last used it.</summary>
    private bool IsUnchanged => _lastStamp is not null && _lastStamp == GetStamp();

    /// <summary>The last error was a missing permission, not a full disk or a locked file.</summary>
    public bool IsAccessDenied { get; private set; }

    /// <summary>No other program has locked the file now.</summary>
    public bool IsUnlocked
    {
        get
        {
            try
            {
                if (File.Exists(_path)) File.OpenRead(_path).Dispose();
                return true;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                return false;
            }
        }
    }

    /// <summary>Returns null if the file exists but can't be read now. The backup isn't used then, as it would later overwrite the newer file.</summary>
    public PreferenceValues? Read()
    {
        _lastStamp = GetStamp();
        try
        {
            return Read(_path) ?? Read(BackupPath) ?? new();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            IsAccessDenied = error is UnauthorizedAccessException;
            Debugger.Error($"Preferences in {folder} can't be read now: {error.Message}");
            return null;
        }
    }

    /// <summary>Writes the file. If that fails, the old file stays.</summary>
    /// <param name="changed">
    /// Keys to store. Other keys keep the value in the file, which another copy of the game
    /// may have changed. Null replaces the whole file and deletes its backups.
    /// </param>
    public bool Write(PreferenceValues values, IEnumerable<string>? changed)
    {
        var next = _path + ".next";
        try
        {
            Directory.CreateDirectory(folder);
            if (changed is not null && !IsUnchanged && Read(_path) is { } stored)
            {
                foreach (var key in changed) stored.CopyKey(key, values);
                values = stored;
            }

            using (var file = File.Create(next))
            {
                JsonSerializer.Serialize(file, values, Options);
                file.Flush(flushToDisk: true); // otherwise a power cut could leave both the file and its backup empty
            }

            BusyFile.Replace(() =>
            {
                if (File.Exists(_path)) File.Replace(next, _path, BackupPath);
                else File.Move(next, _path);
            });
            if (changed is null)
                foreach (var copy in (string[])[BackupPath, _path + DamagedSuffix, BackupPath + DamagedSuffix]) File.Delete(copy);
            _lastStamp = GetStamp();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            IsAccessDenied = error is UnauthorizedAccessException;
            Debugger.Error($"Preferences could not be written to {_path}: {error.Message}");
            return false;
        }
    }

    private (DateTime Time, long Length)? GetStamp() => new FileInfo(_path) is { Exists: true } file ? (file.LastWriteTimeUtc, file.Length) : null;

    /// <summary>Returns null if the file is missing or damaged. Renames a damaged file. Throws if the file can't be opened.</summary>
    private static PreferenceValues? Read(string path)
    {
        if (!File.Exists(path)) return null;
        var text = ReadWithRetries(path);
        try
        {
            if (JsonSerializer.Deserialize<PreferenceValues>(text, Options) is { } values && !values.Texts.ContainsValue(null!)) return values;
            throw new JsonException("A value is null.");
        }
        catch (JsonException error)
        {
            Debugger.Error($"Preferences in {path} can't be read: {error.Message}");
            RenameDamagedFile(path);
            return null;
        }
    }

    private static string ReadWithRetries(string path)
    {
        for (var attempt = 1; ; attempt++)
        {
            try
            {
                return File.ReadAllText(path); // skips a byte order mark, which some editors add
            }
            catch (IOException) when (attempt < MaxTries)
            {
                Thread.Sleep(RetryDelay);
            }
        }
    }

    private static void RenameDamagedFile(string path)
    {
        try
        {
            File.Move(path, path + DamagedSuffix, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debugger.Error($"{path} could not be moved: {error.Message}"); // no need to throw: the next save fails for the same reason, and is retried
        }
    }
}
