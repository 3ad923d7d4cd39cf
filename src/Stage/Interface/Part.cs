namespace Coppermere.Stage;

/// <summary>An interface element made of several things. Its constructor builds all of them, so it can be added like a single thing.</summary>
public abstract class Part : Trait
{
    /// <param name="traits">Traits that come before the part itself, such as its box or a canvas.</param>
    protected Part(string name, params ReadOnlySpan<Trait> traits) => new Thing(name, traits).Add((Trait)this);

    /// <summary>Adds traits to the part's own thing.</summary>
    protected void Add(params ReadOnlySpan<Trait> traits)
    {
        foreach (var trait in traits) Thing.Add(trait);
    }

    protected void Add(params ReadOnlySpan<Thing> children)
    {
        foreach (var child in children) Thing.Add(child);
    }
}
