using System.Text.Json;
using VovUzorudid.Diagnostics;

namespace Coppermere.Content;

/// <summary>
/// What a text that ships with the game says, read once and again when the game gets other resources. Where the text is
/// missing or damaged, the built-in value stands in.
/// </summary>
/// <param name="read">Throws a <see cref="JsonException"/> or a <see cref="FormatException"/> for a damaged text.</param>
/// <param name="builtIn">The value without the text.</param>
public sealed class Shipped<T>(string path, Func<string, T?> read, Func<T> builtIn) where T : class
{
    /// <summary>Nobody misses the text where there is none.</summary>
    public bool IsOptional { get; init; }

    private Entry? _entry; // replaced as a whole: levels are played on many threads

    public T Value => Current.Value;

    /// <summary>The text is missing or damaged.</summary>
    public bool IsBuiltIn => Current.IsBuiltIn;

    private Entry Current
    {
        get
        {
            var (entry, resources) = (_entry, Resources.Current);
            if (entry?.From == resources) return entry;
            // A damaged newer one leaves that which came with the game.
            var read = resources.AllTexts(path).DefaultIfEmpty().Select(TryRead).FirstOrDefault(value => value is not null);
            return _entry = new(resources, read ?? builtIn(), IsBuiltIn: read is null);
        }
    }

    /// <param name="text">Null where there is none.</param>
    public T Read(string? text) => TryRead(text) ?? builtIn();

    private T? TryRead(string? text)
    {
        if (string.IsNullOrEmpty(text))
        {
            if (!IsOptional) Debugger.Info($"Not Found {path}: built-in values stand in.");
            return null;
        }

        try
        {
            return read(text);
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            Debugger.Error($"{path} is damaged; built-in values stand in: {error.Message}");
            return null;
        }
    }

    private sealed record Entry(Resources From, T Value, bool IsBuiltIn);
}
