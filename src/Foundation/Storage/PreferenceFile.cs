using System.Text.Json;
using System.Text.Json.Serialization;
using VovUzorudid.Diagnostics;

namespace Coppermere.Storage;

/// <summary>A file that is always whole, with the version before it kept beside it.</summary>
internal sealed class PreferenceFile(string folder)
{
    private static readonly JsonSerializerOptions Options = new()
    {
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        RespectNullableAnnotations = true,
    };

    private const string Damaged = ".damaged"; // behind the name of a file that was set aside
    private const int Tries = 10; // for a file that another program holds for a moment
    private const int BetweenTries = 50; // milliseconds

    private readonly string _path = Path.Combine(folder, "preferences.json");

    private (DateTime Time, long Length)? _known; // of the file, as it was read or written last

    private string LastGoodPath => _path + ".last";

    /// <summary>No other copy of the game has written since.</summary>
    private bool IsKnown => _known is not null && _known == Look();

    /// <summary>When it was refused last, that was for want of a right, and not of room or time.</summary>
    public bool IsForbidden { get; private set; }

    /// <summary>No other program holds it now.</summary>
    public bool IsFree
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

    /// <summary>Null when something is there that nobody can read now. The version before it is no help then: it would take its place.</summary>
    public PreferenceValues? Read()
    {
        _known = Look();
        try
        {
            return Read(_path) ?? Read(LastGoodPath) ?? new();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            IsForbidden = error is UnauthorizedAccessException;
            Debugger.Error($"Preferences in {folder} can't be read now: {error.Message}");
            return null;
        }
    }

    /// <summary>When the disk refuses, what was there before is still there.</summary>
    /// <param name="values">All of them.</param>
    /// <param name="changed">The keys to store. Of all others the file may know more. If null, it forgets whatever it knew.</param>
    /// <returns>Whether they are stored.</returns>
    public bool Write(PreferenceValues values, IEnumerable<string>? changed)
    {
        var next = _path + ".next";
        try
        {
            Directory.CreateDirectory(folder);
            if (changed is not null && !IsKnown && Read(_path) is { } stored)
            {
                foreach (var key in changed) stored.Take(key, values);
                values = stored;
            }

            using (var file = File.Create(next))
            {
                JsonSerializer.Serialize(file, values, Options);
                file.Flush(flushToDisk: true); // or a power cut could leave two empty files
            }

            BusyFile.Replace(() =>
            {
                if (File.Exists(_path)) File.Replace(next, _path, LastGoodPath);
                else File.Move(next, _path);
            });
            if (changed is null)
                foreach (var copy in (string[])[LastGoodPath, _path + Damaged, LastGoodPath + Damaged]) File.Delete(copy);
            _known = Look();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            IsForbidden = error is UnauthorizedAccessException;
            Debugger.Error($"Preferences could not be written to {_path}: {error.Message}");
            return false;
        }
    }

    private (DateTime Time, long Length)? Look() => new FileInfo(_path) is { Exists: true } file ? (file.LastWriteTimeUtc, file.Length) : null;

    /// <summary>Null where there is no file, or a damaged one, which is set aside. One that can't be read stays as it is.</summary>
    private static PreferenceValues? Read(string path)
    {
        if (!File.Exists(path)) return null;
        var text = ReadPatiently(path);
        try
        {
            if (JsonSerializer.Deserialize<PreferenceValues>(text, Options) is { } values && !values.Texts.ContainsValue(null!)) return values;
            throw new JsonException("It holds nothing where a value must be.");
        }
        catch (JsonException error)
        {
            Debugger.Error($"Preferences in {path} can't be read: {error.Message}");
            SetAside(path);
            return null;
        }
    }

    private static string ReadPatiently(string path)
    {
        for (var tried = 1; ; tried++)
        {
            try
            {
                return File.ReadAllText(path); // with a mark at its start, if an editor has put one there
            }
            catch (IOException) when (tried < Tries)
            {
                Thread.Sleep(BetweenTries);
            }
        }
    }

    private static void SetAside(string path)
    {
        try
        {
            File.Move(path, path + Damaged, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debugger.Error($"{path} could not be moved: {error.Message}"); // nor will it be written to
        }
    }
}
