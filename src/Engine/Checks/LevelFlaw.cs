namespace Dovudaz;

/// <summary>Something that a rule has found in a level.</summary>
/// <param name="Words">With {thing} for the name of what they are about.</param>
/// <param name="IsError">The level can't be played like this.</param>
/// <param name="Tile">Where it is, if it is in one place.</param>
/// <param name="Thing">What the words are about.</param>
public sealed record LevelFlaw(string Words, bool IsError, Tile? Tile, Entity? Thing)
{
    public string Tell(Func<Entity, string> name) => Thing is null ? Words : Words.Replace("{thing}", name(Thing), StringComparison.Ordinal);

    public override string ToString() => (Tile is null ? "" : $"[Tile({Tile.X},{Tile.Y})] ") + Tell(thing => $"{thing.Index}");
}
