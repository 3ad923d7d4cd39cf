namespace Dovudaz;

/// <summary>An ability that works in the colour of the piece with which a rainbow is merged.</summary>
public interface IRainbowByMergeAbility : IColor;

/// <summary>What two kinds of pieces do when they are brought together. The game's list holds the patterns.</summary>
/// <param name="removePiece">Both pieces go before the ability runs.</param>
/// <param name="swapOnMerge">The pieces change places first.</param>
public sealed class MergeCondition(
    EntityIndex entityIndex1, EntityIndex entityIndex2, Ability mergeAbility, bool removePiece, bool swapOnMerge = false,
    int hintPriority = 0) : IInteraction
{
    public const int PriorityOverMatches = 100;

    public EntityIndex EntityIndex1 => entityIndex1;

    public EntityIndex EntityIndex2 => entityIndex2;

    public Ability MergeAbility => mergeAbility;

    public bool SwapOnMerge => swapOnMerge;

    /// <summary>The tiles that take part.</summary>
    public Tile[] MergeTiles { get; set; } = [];

    /// <summary>What the ability works on: the centre, the first kind's tile and the second kind's tile.</summary>
    public Tile[] MergeParameter { get; private set; } = [];

    public int Priority => hintPriority + PriorityOverMatches;

    public Tile[] InputTiles { get; set; } = [];

    public Tile[] TargetTiles => MergeTiles;

    /// <summary>The merge of what lies on two tiles, ready to be executed; null when the game has none for it.</summary>
    public static MergeCondition? Generate(IPlayGameController controller, Tile? a, Tile? b, Tile? newTarget = null)
    {
        if (a?.Piece is not { } first || b?.Piece is not { } second) return null;

        return Find(controller, first, second)?.For(controller, a, b, newTarget ?? b);
    }

    /// <summary>The game's pattern for two pieces.</summary>
    public static MergeCondition? Find(IPlayGameController controller, Entity first, Entity second)
    {
        var patterns = controller.Initializer.MergeConditions;
        for (var i = 0; i < patterns.Count; i++)
        {
            if (patterns[i].CanMerge(first.Index, second.Index)) return patterns[i];
        }

        return null;
    }

    public void PreExecute(IPlayGameController controller)
    {
    }

    public void Execute(IPlayGameController controller, int combo)
    {
        if (removePiece)
        {
            foreach (var tile in MergeTiles) tile.DestroyEntity(Layer.PIECE);
        }

        if (Array.Exists(MergeTiles, tile => tile.HasSpread()))
        {
            foreach (var tile in MergeTiles)
            {
                if (!tile.HasSpread() && !tile.PreventSpread()) tile.LaySpread(controller);
            }
        }

        mergeAbility.Run(controller, MergeParameter).Forget();
    }

    public void PostExecute(IPlayGameController controller)
    {
    }

    public override string ToString() => $"[MergeCondition: {mergeAbility}, {string.Join<Tile>(',', MergeTiles)}]";

    private bool CanMerge(EntityIndex a, EntityIndex b) =>
        (a == entityIndex1 && b == entityIndex2) || (a == entityIndex2 && b == entityIndex1);

    private MergeCondition For(IPlayGameController controller, Tile a, Tile b, Tile center)
    {
        var isTurned = entityIndex1 != entityIndex2 && !a.HasEntity(entityIndex1);
        var (first, second) = isTurned ? (b, a) : (a, b);
        var merge = new MergeCondition(entityIndex1, entityIndex2, mergeAbility.Clone(), removePiece, swapOnMerge, hintPriority)
        {
            MergeParameter = [center, first, second],
            MergeTiles = [a, b],
            InputTiles = [a, b],
        };
        merge.MergeAbility.OnMerge(controller, merge);
        if (merge.MergeAbility is IRainbowByMergeAbility rainbow) rainbow.Color = first.Piece!.GetColor();
        return merge;
    }
}
