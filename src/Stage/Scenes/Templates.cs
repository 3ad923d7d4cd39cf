namespace Coppermere.Stage;

/// <summary>Things by name, whatever the case, each made anew by its recipe, so that no two share anything.</summary>
public sealed class Templates
{
    private readonly Dictionary<string, Template> _templates = new(StringComparer.OrdinalIgnoreCase);

    public Template Add(string name, Func<Thing> build) => _templates[name] = new(name, build);

    public Template? Find(string name) => _templates.GetValueOrDefault(name);
}

/// <summary>The recipe of a thing.</summary>
public sealed class Template(string name, Func<Thing> build)
{
    public string Name => name;

    /// <summary>Whether what is made is switched on.</summary>
    public bool Active { get; set; } = true;

    /// <summary>Called on everything made, before it comes to life.</summary>
    public Action<Thing>? Finish { get; set; }

    /// <param name="parent">Where it goes; the active scene if null.</param>
    public Thing Make(Thing? parent = null)
    {
        var thing = build();
        thing.Name = name;
        thing.Active &= Active;
        Finish?.Invoke(thing);
        thing.MoveTo(parent ?? World.Current.Scenes.Active.Root);
        return thing;
    }
}
