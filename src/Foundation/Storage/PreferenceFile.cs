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

    private readonly string _path = Path.Combine(folder, "preferences.json");

    private string LastGoodPath => _path + ".last";

    public PreferenceValues Read() => Read(_path) ?? Read(LastGoodPath) ?? new();

    /// <summary>When the disk refuses, what was there before is still there.</summary>
    /// <param name="values">All of them.</param>
    /// <param name="changed">The keys to store. Of all others the file may know more: the game may be open twice.</param>
    /// <returns>Whether they are stored.</returns>
    public bool Write(PreferenceValues values, IEnumerable<string> changed)
    {
        var next = _path + ".next";
        try
        {
            Directory.CreateDirectory(folder);
            if (Read(_path) is { } stored)
            {
                foreach (var key in changed) stored.Take(key, values);
                values = stored;
            }
            File.WriteAllBytes(next, JsonSerializer.SerializeToUtf8Bytes(values, Options));
            if (File.Exists(_path)) File.Replace(next, _path, LastGoodPath);
            else File.Move(next, _path);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debugger.Error($"Preferences could not be written to {_path}: {error.Message}");
            return false;
        }
    }

    private static PreferenceValues? Read(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            var text = File.ReadAllText(path); // with a mark at its start, if an editor has put one there
            if (JsonSerializer.Deserialize<PreferenceValues>(text, Options) is { } values && !values.Texts.ContainsValue(null!)) return values;
            throw new JsonException("It holds nothing where a value must be.");
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            Debugger.Error($"Preferences in {path} can't be read: {error.Message}");
            SetAside(path);
            return null;
        }
    }

    private static void SetAside(string path)
    {
        try
        {
            File.Move(path, path + ".damaged", overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debugger.Error($"{path} could not be moved: {error.Message}"); // nor will it be written to
        }
    }
}
