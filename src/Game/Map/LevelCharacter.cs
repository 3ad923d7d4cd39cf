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

    /// <summary>Hops to another place on the map.</summary>
    public async Task MoveCharacterToLevel(Vector2 place, float seconds)
    {
        await _mascot.ScaleTo(new Vector2(1.1f, 0.85f), 0.1f); // it ducks
        _ = _mascot.ScaleTo(1, 0.2f);
        await Thing.JumpTo(Thing.Position + place - Thing.Box!.Offset, height: 90, seconds);
        await _mascot.PunchScale(new(0.08f, -0.12f), 0.3f, swings: 2);
    }
}
