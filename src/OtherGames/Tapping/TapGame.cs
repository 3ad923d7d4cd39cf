namespace Custom.Trials;

/// <summary>Game in which the player taps groups of one color. Large groups leave a special piece, and connected special pieces merge.</summary>
public sealed class TapGame : CustomGameInitializer, IGameInitializer
{
    // Minimum size of a group for each special piece, largest first.
    private static readonly (int Count, EntityIndex SpecialPiece)[] Shapes =
        [(9, EntityIndex.RAINBOW_PIECE), (7, EntityIndex.BOMB_PIECE), (5, EntityIndex.LINE_PIECE)];

    public TapGame()
    {
        EntityTemplates = new Dictionary<EntityIndex, Entity>(EntityTemplates) { [EntityIndex.DEFAULT_CREATOR] = new PreCreationDefaultCreator() };
        InteractionStrategy = new ChainMergeInteractionStrategy();
        RandomColorCalculator = new SameMatchRandomColorCalculator();
        MatchConditions =
        [
            .. Shapes.Select(shape => new GroupShape(shape.Count, shape.SpecialPiece)),
            new SameMatchCondition(hasColor: false),
        ];
        MergeConditions = [.. MergeConditions.Where(merge => merge.EntityIndex1.IsSpecialPiece() && merge.EntityIndex2.IsSpecialPiece())];
        States = [.. States.Select(state => state is Match3PlayGameState ? new SameMatchPlayGameState(canHandleInput: false) : state)];
        Steps.Add(new CheckColorConnectedStep());
    }

    GameType IGameInitializer.GameType => GameType.SameMatch;

    public override string Name => "tapping";

    public override CustomGameInitializer CreateNew() => new TapGame();

    /// <summary>Returns the special piece that a group of this size leaves; NONE for small groups.</summary>
    public static EntityIndex SpecialPieceFor(int count)
    {
        foreach (var shape in Shapes)
            if (count >= shape.Count) return shape.SpecialPiece;
        return EntityIndex.NONE;
    }

    /// <summary>Match of a group that is large enough for a certain special piece.</summary>
    private sealed class GroupShape(int count, EntityIndex specialPiece) : SameMatchCondition(hasColor: false)
    {
        public override bool CanMatch(MatchInteraction match) => match.SelectedTile.CachedColorConnectedTiles?.Count >= count;

        public override Entity? MakeEntity(IPlayGameController controller, MatchInteraction match) =>
            specialPiece == EntityIndex.LINE_PIECE ? MakeLineEntity(controller) : Make<Entity>(controller, match, specialPiece);
    }
}
