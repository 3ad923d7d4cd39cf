namespace Dovudaz;

/// <summary>One tile of a carpet. A hit anywhere on the carpet removes the tile at its free end; the tile before it becomes the new end.</summary>
public class RollUp(PathType type, Direction input, Direction output) : EntityWithParameter<RollUpParameter>(EntityIndex.ROLL_UP,
    Layer.PASS_THROUGH, new() { Type = type, Input = input, Output = output },
    EntityRules.FixedBlocker | EntityRules.PreventSwap | EntityRules.IsExcludePiece | EntityRules.CanPassThrough | EntityRules.PreventBossMove
    | EntityRules.PreventMoveOnConveyor, HitTypes.MatchOrRainbow), IPath
{
    private long _protectedFrame = -1; // frame in which further hits are ignored

    public PathType Type => Parameter.Type;

    /// <summary>Direction to the carpet's beginning.</summary>
    public Direction Input => Parameter.Input;

    /// <summary>Direction to the carpet's free end.</summary>
    public Direction Output => Parameter.Output;

    /// <summary>Returns the tile that the next hit removes, or null if the carpet is incomplete.</summary>
    public static Tile? GetEndRollUpTile(Tile tile) => FindEnd(tile).End;

    /// <summary>Number of tiles to the free end, or -1 if the carpet is incomplete.</summary>
    public static int DistanceFromEnd(Tile tile) => FindEnd(tile) is ({ }, var distance) ? distance : -1;

    public override bool IsValidMission(Tile? tile, Entity missionEntity) => missionEntity.Index == Index;

    public override int CompareTo(Entity? other) =>
        base.CompareTo(other) is var order and not 0 ? order : Type - ((RollUp)other!).Type;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (_protectedFrame == controller.FrameCount || MatchState != MatchState.READY) return HitResult.NONE;

        switch (Type)
        {
            case PathType.SINGLE:
                break;
            case PathType.END:
                MoveEnd(controller, parentTile, hitAbility);
                break;
            default:
                GetEndRollUpTile(parentTile)?.Hit(controller, hitType, hitAbility, hasSpread: false);
                return HitResult.PREVENT;
        }

        return new(Changed: true, Destroyed: true, PreventHit: true);
    }

    /// <summary>Removes the whole carpet.</summary>
    public override void UndoApply(IEditGameController controller, Tile? tile)
    {
        HashSet<Tile> carpet = [];
        Collect(tile);
        if (carpet.Count == 0) base.UndoApply(controller, tile);
        foreach (var part in carpet) base.UndoApply(controller, part);

        void Collect(Tile? part)
        {
            if (part?.GetEntity(Layer.PASS_THROUGH) is not RollUp piece || !carpet.Add(part)) return;
            if (piece.Type is PathType.MIDDLE or PathType.END) Collect(part.Next(piece.Input));
            if (piece.Type is PathType.MIDDLE or PathType.BEGIN) Collect(part.Next(piece.Output));
        }
    }

    public override void DragFinished(IEditGameController controller, IReadOnlyList<Tile> tiles) => SetRollUpDirection(controller, tiles);

    /// <summary>Connects the tiles, in this order, into one carpet. It rolls up from the last tile.</summary>
    public static void SetRollUpDirection(IEditGameController controller, IReadOnlyList<Tile> tiles)
    {
        foreach (var (tile, type, input, output) in PathTile.Of(tiles))
        {
            if (tile.GetEntity(Layer.PASS_THROUGH) is not RollUp carpet) continue;
            (carpet.Parameter.Type, carpet.Parameter.Input, carpet.Parameter.Output) = (type, input, output);
            controller.OnChangeEntity(tile, carpet);
        }
    }

    private static (Tile? End, int Distance) FindEnd(Tile start)
    {
        var tile = start;
        for (var distance = 0; distance < start.Controller.Tiles.Count; distance++) // limited, because a ring has no end
        {
            if (tile?.GetEntity(Layer.PASS_THROUGH) is not RollUp carpet) break;
            if (carpet.Type is PathType.END or PathType.SINGLE) return (tile, distance);

            tile = tile.Next(carpet.Output);
        }

        return (null, 0);
    }

    /// <summary>
    /// Makes the previous tile the new end. An ability removes only one tile, no matter how many it reaches: the new end ignores all other hits
    /// in this frame, unless this hit comes from an ability for a single tile.
    /// </summary>
    private void MoveEnd(IPlayGameController controller, Tile tile, Ability? hitAbility)
    {
        if (Previous(tile) is not var (newEndTile, newEnd)) return;

        newEnd.Parameter.Type = newEnd.Type == PathType.BEGIN ? PathType.SINGLE : PathType.END;
        if (hitAbility is not HitOneTileAbility) newEnd._protectedFrame = controller.FrameCount;
        controller.OnChangeEntity(newEndTile, newEnd);

        var remaining = controller.Tiles.Count;
        for (var previous = Previous(tile); previous is var (previousTile, carpet) && remaining > 0; previous = carpet.Previous(previousTile), remaining--)
            previousTile.AddResistanceFromAbility(hitAbility);
    }

    private (Tile Tile, RollUp Carpet)? Previous(Tile tile) =>
        tile.Next(Input) is { } previous && previous.GetEntity(Layer.PASS_THROUGH) is RollUp carpet ? (previous, carpet) : null;
}
