using System.Globalization;

namespace Custom;

/// <summary>Line in the text of the effects: material, picture, colors, and keywords with their values.</summary>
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
        var bits = new ParticleGroup(Materials[material], [.. NamesOf(picture).Select(name => pictures[name])], colors);
        if (material is "still" or "puff" or "flash") // a single one in the center
            bits = bits with { Count = 1, Heading = Heading.Nowhere, SizeVariety = (1, 1) };
        while (words.TryDequeue(out var word)) bits = Apply(bits, word, words);
        return bits;
    }

    private static ParticleGroup Apply(ParticleGroup bits, string word, Queue<string> words) => word switch
    {
        "count" => bits with { Count = (int)Number(words.Dequeue()) },
        "rate" => bits with { Rate = Number(words.Dequeue()) },
        "speed" => bits with { Speed = Range(words.Dequeue()) },
        "spin" => bits with { Spin = Number(words.Dequeue()) },
        "gravity" => bits with { Gravity = Number(words.Dequeue()) },
        "life" => bits with { Life = Range(words.Dequeue()) },
        "size" => bits with { Size = Range(words.Dequeue()) },
        "alpha" => bits with { Alpha = Number(words.Dequeue()) },
        "at" => bits with { Delay = Number(words.Dequeue()) },
        "for" => bits with { Seconds = Number(words.Dequeue()) },
        "from" => bits with { Oval = Oval(words.Dequeue()) },
        "fills" => bits with { FillsOval = true },
        "up" => bits with { Heading = Heading.Up },
        "down" => bits with { Heading = Heading.Down },
        "inwards" => bits with { Heading = Heading.Inwards },
        "behind" => bits with { StaysBehind = true },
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

    // "confetti_1..4" stands for four pictures. Names that start with "block_" don't get the prefix.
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
