namespace Coppermere.Stage;

/// <summary>
/// A piece of the interface that consists of several things. Its constructor builds them: afterwards it is whole, and goes
/// wherever a thing can go.
/// </summary>
public abstract class Part : Trait
{
    /// <param name="name">The name of its thing.</param>
    /// <param name="traits">What comes before the part itself: its box, a canvas.</param>
    protected Part(string name, params ReadOnlySpan<Trait> traits) => new Thing(name, traits).Add((Trait)this);

    /// <summary>Adds what the part shows itself, beside its children.</summary>
    protected void Add(params ReadOnlySpan<Trait> traits)
    {
        foreach (var trait in traits) Thing.Add(trait);
    }

    protected void Add(params ReadOnlySpan<Thing> children)
    {
        foreach (var child in children) Thing.Add(child);
    }
}
