using System.Globalization;

namespace Custom;

/// <summary>Reads a line that describes a group of particles: material, picture, colors, and keywords with their values.</summary>
internal static class EffectLine
{
    private static readonly Dictionary<string, ParticleStyle> Materials = new()
    {
        ["wet"] = ParticleStyle.Wet,
        ["solid"] = ParticleStyle.Solid,
        ["light"] = ParticleStyle.Light,
        ["confetti"] = ParticleStyle.Confetti,
        ["smoke"] = ParticleStyle.Smoke,
        ["spark"] = ParticleStyle.Spark,
        ["rising"] = ParticleStyle.Rising,
        ["streak"] = ParticleStyle.Streak,
        ["still"] = ParticleStyle.Still,
        ["puff"] = ParticleStyle.Smoke,
        ["flash"] = ParticleStyle.Flash,
    };

    /// <summary>Returns null for an invalid line, so that the rest of the effect is still shown.</summary>
    public static ParticleGroup? TryRead(string line, EffectVariant variant, Pictures pictures)
    {
        try
        {
            return Read(line, variant, pictures);
        }
        catch (Exception error) when (error is FormatException or KeyNotFoundException or InvalidOperationException)
        {
            Debugger.Error($"Cannot read the effect line \"{line}\": {error.Message}");
            return null;
        }
    }

    public static ParticleGroup Read(string line, EffectVariant variant, Pictures pictures)
    {
        var words = new Queue<string>(line.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        var material = words.Dequeue();
        var picture = words.Dequeue().Replace("{c}", variant.Color?.Letter, StringComparison.Ordinal);
        var colors = IsColor(words.Peek()) ? ColorsOf(words.Dequeue(), variant.Color) : [Color.White];
        var group = new ParticleGroup(Materials[material], [.. NamesOf(picture).Select(name => pictures[name])], colors);
        if (material is "still" or "puff" or "flash") // these materials have a single particle in the center, unless the line says otherwise
            group = group with { Count = 1, Heading = Heading.Nowhere, SizeVariety = (1, 1) };
        while (words.TryDequeue(out var word)) group = Apply(group, word, words);
        return group;
    }

    private static ParticleGroup Apply(ParticleGroup group, string word, Queue<string> words) => word switch
    {
        "count" => group with { Count = (int)Number(words.Dequeue()) },
        "rate" => group with { Rate = Number(words.Dequeue()) },
        "speed" => group with { Speed = Range(words.Dequeue()) },
        "spin" => group with { Spin = Number(words.Dequeue()) },
        "gravity" => group with { Gravity = Number(words.Dequeue()) },
        "life" => group with { Life = Range(words.Dequeue()) },
        "size" => group with { Size = Range(words.Dequeue()) },
        "alpha" => group with { Alpha = Number(words.Dequeue()) },
        "at" => group with { Delay = Number(words.Dequeue()) },
        "for" => group with { Seconds = Number(words.Dequeue()) },
        "from" => group with { Oval = Oval(words.Dequeue()) },
        "fills" => group with { FillsOval = true },
        "up" => group with { Heading = Heading.Up },
        "down" => group with { Heading = Heading.Down },
        "inwards" => group with { Heading = Heading.Inwards },
        "behind" => group with { StaysBehind = true },
        _ => throw new FormatException($"Unknown keyword \"{word}\"."),
    };

    private static bool IsColor(string word) => word[0] == '#' || word is "pure" or "light" or "deep" or "mix";

    private static Color[] ColorsOf(string word, FruitColor? color) => word switch
    {
        "mix" => [.. FruitColor.All.Select(each => each.Pure)],
        "pure" => [OfFruit(color).Pure],
        "light" => [OfFruit(color).Light],
        "deep" => [OfFruit(color).Deep],
        _ => [.. word.Split('/').Select(Color.Parse)],
    };

    private static FruitColor OfFruit(FruitColor? color) => color ?? throw new FormatException("Only effects of a fruit color can use its shades.");

    // "confetti_1..4" stands for four pictures. All names get the prefix "effect_", except those that start with "block_".
    private static IEnumerable<string> NamesOf(string word)
    {
        var name = word.StartsWith("block_", StringComparison.Ordinal) ? word : "effect_" + word;
        return name.Split("_1..") is [var stem, var last]
            ? Enumerable.Range(1, int.Parse(last, CultureInfo.InvariantCulture)).Select(number => $"{stem}_{number}")
            : [name];
    }

    private static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    private static (float From, float To) Range(string word)
    {
        var dash = word.IndexOf('-', 1);
        return dash < 0 ? (Number(word), Number(word)) : (Number(word[..dash]), Number(word[(dash + 1)..]));
    }

    private static Vector2 Oval(string word) => word.Split('x') is [var width, var height] ? new(Number(width), Number(height)) : new(Number(word));
}
