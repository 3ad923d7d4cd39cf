namespace Custom;

/// <summary>The baker's squirrel: it waits on the level to play next, in a glow.</summary>
public sealed class LevelCharacter : Part
{
    private readonly Thing _mascot = new("Mascot", new Box(136, 163, 4, 98), new Image("mascot_map") { TakesTouches = false });

    public LevelCharacter() : base("Character", Box.Bottom(200, 180), new SortGroup { Order = MapOrder.Character })
    {
        Add(new Image("stage_glow") { TakesTouches = false });
        Add(_mascot);
    }
}
