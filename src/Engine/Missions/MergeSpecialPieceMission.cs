namespace Dovudaz;

public class MergeSpecialPieceMission(Entity piece1, Entity piece2) : MissionWithGoal<EntityAndGoalParameter>(
    MissionIndex.MERGE_SPECIAL_PIECE, piece1, new() { Entity = piece2 })
{
    public override bool IsValid(Tile? tile, Entity entity) => false;

    public override int GetAutoCalculatedGoalCount(IGameController controller) => 0;

    public MissionResult OnMergeSpecialPiece(Entity? piece1, Entity? piece2)
    {
        if (piece1 is null || piece2 is null || Parameter.Goal <= 0) return MissionResult.NONE;
        if (!IsPair(piece1, piece2) && !IsPair(piece2, piece1)) return MissionResult.NONE;

        Parameter.Goal--;
        return MissionResult.ACHIEVED;
    }

    public override int CompareTo(Mission? other) =>
        other is not MergeSpecialPieceMission merge ? -1
        : base.CompareTo(other) is var order and not 0 ? order
        : Parameter.Entity?.CompareTo(merge.Parameter.Entity) ?? -1;

    private bool IsPair(Entity first, Entity second) => IsSameKind(first, MissionEntity) && IsSameKind(second, Parameter.Entity);

    private static bool IsSameKind(Entity piece, Entity? pattern) =>
        piece.Index == pattern?.Index && piece.DisplayType == pattern.DisplayType;
}
