namespace Custom.Trials;

/// <summary>The player taps groups of one colour. Large ones leave a special piece, and those that touch combine.</summary>
public sealed class TapGame : CustomGameInitializer, IGameInitializer
{
    // What a group of so many pieces leaves, the largest first.
    private static readonly (int Count, EntityIndex Made)[] Shapes = [(9, EntityIndex.RAINBOW_PIECE), (7, EntityIndex.BOMB_PIECE), (5, EntityIndex.LINE_PIECE)];

    public TapGame()
    {
        EntityTemplates = new Dictionary<EntityIndex, Entity>(EntityTemplates) { [EntityIndex.DEFAULT_CREATOR] = new PreCreationDefaultCreator() };
        InteractionStrategy = new ChainMergeInteractionStrategy();
        RandomColorCalculator = new SameMatchRandomColorCalculator();
        MatchConditions =
        [
            .. Shapes.Select(shape => new GroupShape(shape.Count, shape.Made)),
            new SameMatchCondition(hasColor: false),
        ];
        MergeConditions = [.. MergeConditions.Where(merge => merge.EntityIndex1.IsSpecialPiece() && merge.EntityIndex2.IsSpecialPiece())];
        States = [.. States.Select(state => state is Match3PlayGameState ? new SameMatchPlayGameState(canHandleInput: false) : state)];
        Steps.Add(new CheckColorConnectedStep());
    }

    GameType IGameInitializer.GameType => GameType.SameMatch;

    public override string Name => "tapping";

    public override CustomGameInitializer Another() => new TapGame();

    /// <summary>What a group of that many pieces leaves; none if it is small.</summary>
    public static EntityIndex MadeBy(int count)
    {
        foreach (var shape in Shapes)
            if (count >= shape.Count) return shape.Made;
        return EntityIndex.NONE;
    }

    /// <summary>A group of so many pieces leaves something.</summary>
    private sealed class GroupShape(int count, EntityIndex made) : SameMatchCondition(hasColor: false)
    {
        public override bool CanMatch(MatchInteraction match) => match.SelectedTile.CachedColorConnectedTiles?.Count >= count;

        public override Entity? MakeEntity(IPlayGameController controller, MatchInteraction match) =>
            made == EntityIndex.LINE_PIECE ? MakeLineEntity(controller) : Make<Entity>(controller, match, made);
    }
}
