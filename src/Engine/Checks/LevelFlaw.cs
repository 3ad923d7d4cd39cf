namespace Dovudaz;

/// <summary>An error or warning found in a level.</summary>
/// <param name="Text">Text of the message. {thing} stands for the name of the entity.</param>
/// <param name="IsError">The level can't be played; false for a warning.</param>
/// <param name="Tile">The tile concerned, if it is a single one.</param>
/// <param name="Thing">The entity that the message is about.</param>
public sealed record LevelFlaw(string Text, bool IsError, Tile? Tile, Entity? Thing)
{
    public string GetMessage(Func<Entity, string> name) => Thing is null ? Text : Text.Replace("{thing}", name(Thing), StringComparison.Ordinal);

    public override string ToString() => (Tile is null ? "" : $"[Tile({Tile.X},{Tile.Y})] ") + GetMessage(thing => $"{thing.Index}");
}
