using System.Globalization;
using Coppermere.Content;

namespace Custom;

/// <summary>
/// Reads effects from text such as art/effects.txt: a line with the effect's name, and below it an indented line for each group
/// of particles. A name with a placeholder in braces stands for several effects.
/// </summary>
public static class EffectLibrary
{
    private const float BoardUnits = Picture.PerWorldUnit; // scale that converts the particles' sizes from world units to board units

    /// <summary>Adds a template for every effect that ships with the game.</summary>
    public static void Register(World world)
    {
        var text = Resources.Current.Text("effects");
        if (text is null) Debugger.Error("The resource \"effects\" is missing.");
        Register(world, text ?? "");
    }

    public static void Register(World world, string text)
    {
        foreach (var (name, lines) in Read(text))
        {
            foreach (var variant in EffectVariant.AllOf(name))
            {
                var groups = new Lazy<ParticleGroup[]>(() =>
                    [.. lines.Select(line => EffectLine.TryRead(line, variant, world.Pictures)).OfType<ParticleGroup>()]);
                world.Templates.Add(variant.Name, () => Build(variant.Name, groups.Value));
            }
        }

        Markers.Register(world);
        TextEffects.Register(world);
        SpecialEffects.Register(world);
    }

    /// <summary>Returns the names of all effects that a text such as art/effects.txt defines.</summary>
    public static IEnumerable<string> NamesIn(string text) =>
        Read(text).SelectMany(effect => EffectVariant.AllOf(effect.Name)).Select(variant => variant.Name);

    private static IEnumerable<(string Name, List<string> Lines)> Read(string text)
    {
        var lines = new List<string>();
        var name = "";
        foreach (var line in text.Split('\n'))
        {
            if (line.Length == 0 || line[0] == '#') continue;
            if (line[0] == ' ')
            {
                lines.Add(line.Trim());
                continue;
            }
            if (name.Length > 0) yield return (name, lines);
            (name, lines) = (line.Split(':')[0], []);
        }
        if (name.Length > 0) yield return (name, lines);
    }

    private static Thing Build(string name, ParticleGroup[] groups)
    {
        var particles = new Thing("Particles", new ParticleEmitter(groups)) { Scale = new(BoardUnits) };
        return new(name, new SortGroup { SortingLayer = "GameEffect" }, new EffectHandler(LengthOf(groups))) { particles };
    }

    // Duration of an effect in seconds. 0 means that the effect stays until it is removed.
    private static float LengthOf(ParticleGroup[] groups) =>
        groups.Any(group => group.Rate > 0 && float.IsInfinity(group.Seconds))
            ? 0
            : groups.Select(group => group.Delay + group.Life.To + (group.Rate > 0 ? group.Seconds : 0)).DefaultIfEmpty(1).Max();
}

/// <summary>One of the effects for which a name with a placeholder, such as "Crash{Color}", stands.</summary>
/// <param name="Name">Name with the placeholder filled in.</param>
/// <param name="Color">Null if the placeholder isn't a fruit color.</param>
internal readonly record struct EffectVariant(string Name, FruitColor? Color)
{
    public static IEnumerable<EffectVariant> AllOf(string name)
    {
        var (start, end) = (name.IndexOf('{'), name.IndexOf('}'));
        if (start < 0 || end < start) return [new(name, null)];
        var (before, placeholder, after) = (name[..start], name[(start + 1)..end], name[(end + 1)..]);
        return ValuesOf(placeholder).Select(value => new EffectVariant(before + value + after, FruitColor.All.FirstOrDefault(color => color.Name == value)));
    }

    private static IEnumerable<string> ValuesOf(string placeholder)
    {
        if (placeholder == "Color") return FruitColor.All.Select(color => color.Name);
        if (placeholder.Split("..") is not [var first, var last]) return placeholder.Split(',');
        var (from, to) = (int.Parse(first, CultureInfo.InvariantCulture), int.Parse(last, CultureInfo.InvariantCulture));
        return Enumerable.Range(Math.Min(from, to), Math.Abs(from - to) + 1)
            .Select(number => number.ToString($"D{first.Length}", CultureInfo.InvariantCulture));
    }
}
