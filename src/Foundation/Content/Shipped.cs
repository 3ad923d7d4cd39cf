using System.Text.Json;
using VovUzorudid.Diagnostics;

namespace Coppermere.Content;

/// <summary>
/// What a text that ships with the game says, read once and again when the game gets other resources. Where the text is
/// missing or damaged, the built-in value stands in.
/// </summary>
/// <param name="path">Of the resource.</param>
/// <param name="read">Throws a <see cref="JsonException"/> or a <see cref="FormatException"/> for a damaged text.</param>
/// <param name="builtIn">The value without the text.</param>
public sealed class Shipped<T>(string path, Func<string, T?> read, Func<T> builtIn) where T : class
{
    private Entry? _entry; // replaced as a whole: levels are played on many threads

    public T Value
    {
        get
        {
            var (entry, resources) = (_entry, Resources.Current);
            if (entry?.From != resources) _entry = entry = new(resources, Read(resources.Text(path)));
            return entry.Value;
        }
    }

    /// <param name="text">Null where there is none.</param>
    public T Read(string? text)
    {
        if (string.IsNullOrEmpty(text))
        {
            Debugger.Info($"Not Found {path}: built-in values stand in.");
            return builtIn();
        }

        try
        {
            return read(text) ?? builtIn();
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            Debugger.Error($"{path} is damaged; built-in values stand in: {error.Message}");
            return builtIn();
        }
    }

    private sealed record Entry(Resources From, T Value);
}
