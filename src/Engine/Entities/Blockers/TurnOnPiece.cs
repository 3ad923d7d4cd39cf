namespace Dovudaz;

/// <summary>A lamp. Lamps with the same group number form a group, which is destroyed when all of them are lit.</summary>
public class TurnOnPiece(int durability)
    : DurableEntity<DurabilityAndGroupParameter>(EntityIndex.TURN_ON_PIECE, Layer.PIECE, new() { Durability = durability },
        EntityRules.FixedBlocker | EntityRules.PreventSwap, HitTypes.MatchOrRainbow), IGroup
{
    public int Group => Parameter.Group;

    protected override IReadOnlyList<WheelEdit> WheelEdits => [new('t', "Group", steps => Parameter.Group = Math.Max(0, Group + steps))];

    /// <summary>Destroys the lamp if the rest of its group was lit while it was hidden.</summary>
    public override void OnRestore(IPlayGameController controller, Tile parentTile)
    {
        if (Durability < 1 && !FindGroup(controller).Exists(IsUnlit)) parentTile.DestroyEntity(this);
    }

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (MatchState != MatchState.READY || Durability < 1) return HitResult.PREVENT;

        var result = TakeDamage();
        if (!result.Destroyed) return result;

        var group = FindGroup(controller);
        if (group.Exists(IsUnlit)) return result with { Destroyed = false };

        foreach (var (tile, lamp) in group) tile.DestroyEntity(lamp);
        return result;
    }

    private static bool IsUnlit((Tile Tile, TurnOnPiece Lamp) other) => other.Lamp.Durability > 0;

    /// <summary>The other lamps with this group number in the current camera section, including those temporarily removed from their tile.</summary>
    private List<(Tile Tile, TurnOnPiece Lamp)> FindGroup(IPlayGameController controller)
    {
        List<(Tile, TurnOnPiece)> group = [];
        foreach (var tile in controller.PlayingTiles)
        {
            if (tile.GetEntityIncludeHide<TurnOnPiece>() is { } lamp && lamp != this && lamp.Group == Group) group.Add((tile, lamp));
        }

        return group;
    }
}
