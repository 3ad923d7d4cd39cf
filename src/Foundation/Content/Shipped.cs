using System.Text.Json;
using VovUzorudid.Diagnostics;

namespace Coppermere.Content;

/// <summary>
/// Value that is read from a shipped text file, and read again when the game gets other resources. If the file is missing or
/// damaged, the built-in value is used.
/// </summary>
/// <param name="read">Parses the text. Throws a <see cref="JsonException"/> or <see cref="FormatException"/> if it is damaged.</param>
public sealed class Shipped<T>(string path, Func<string, T?> read, Func<T> builtIn) where T : class
{
    /// <summary>A missing file is normal, and isn't logged.</summary>
    public bool IsOptional { get; init; }

    private Entry? _entry; // never changed, only replaced, because several threads read it at once

    public T Value => Current.Value;

    /// <summary>The built-in value is used, because the file is missing or damaged.</summary>
    public bool IsBuiltIn => Current.IsBuiltIn;

    private Entry Current
    {
        get
        {
            var (entry, resources) = (_entry, Resources.Current);
            if (entry?.From == resources) return entry;
            // If a downloaded text is damaged, the one that shipped with the game is used.
            var value = resources.AllTexts(path).DefaultIfEmpty().Select(TryRead).FirstOrDefault(parsed => parsed is not null);
            return _entry = new(resources, value ?? builtIn(), IsBuiltIn: value is null);
        }
    }

    /// <param name="text">Content of the file; null if the file doesn't exist.</param>
    public T Read(string? text) => TryRead(text) ?? builtIn();

    private T? TryRead(string? text)
    {
        if (string.IsNullOrEmpty(text))
        {
            if (!IsOptional) Debugger.Info($"Not Found {path}: using the built-in values.");
            return null;
        }

        try
        {
            return read(text);
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            Debugger.Error($"{path} is damaged; using the built-in values: {error.Message}");
            return null;
        }
    }

    private sealed record Entry(Resources From, T Value, bool IsBuiltIn);
}
