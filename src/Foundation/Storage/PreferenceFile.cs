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
    public void Write(PreferenceValues values)
    {
        var next = _path + ".next";
        try
        {
            Directory.CreateDirectory(folder);
            File.WriteAllBytes(next, JsonSerializer.SerializeToUtf8Bytes(values, Options));
            if (File.Exists(_path)) File.Replace(next, _path, LastGoodPath);
            else File.Move(next, _path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debugger.Error($"Preferences could not be written to {_path}: {error.Message}");
        }
    }

    private static PreferenceValues? Read(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            return JsonSerializer.Deserialize<PreferenceValues>(File.ReadAllBytes(path), Options)
                ?? throw new JsonException("It holds nothing.");
        }
        catch (JsonException error)
        {
            File.Move(path, path + ".damaged", overwrite: true);
            Debugger.Error($"Preferences in {path} are damaged and were set aside: {error.Message}");
            return null;
        }
    }
}
