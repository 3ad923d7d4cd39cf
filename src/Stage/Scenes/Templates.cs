namespace Coppermere.Stage;

/// <summary>Creates things by name, ignoring upper and lower case. Each thing is built from scratch and shares nothing with others.</summary>
public sealed class Templates
{
    private readonly Dictionary<string, Template> _templates = new(StringComparer.OrdinalIgnoreCase);

    public Template Add(string name, Func<Thing> build) => _templates[name] = new(name, build);

    public Template? Find(string name) => _templates.GetValueOrDefault(name);
}

/// <summary>Creates things of one kind.</summary>
public sealed class Template(string name, Func<Thing> build)
{
    public string Name => name;

    /// <summary>Whether new things are active.</summary>
    public bool Active { get; set; } = true;

    /// <summary>Called for each new thing, before it becomes live.</summary>
    public Action<Thing>? Finish { get; set; }

    /// <param name="parent">Parent of the new thing; the active scene if null.</param>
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
