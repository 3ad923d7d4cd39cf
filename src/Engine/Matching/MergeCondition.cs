namespace Dovudaz;

/// <summary>Ability of a merged rainbow that uses the color of the other piece.</summary>
public interface IRainbowByMergeAbility : IColor;

/// <summary>Effect of merging two types of pieces. The game lists the possible merges; a copy of the list entry is executed.</summary>
/// <param name="removePiece">Destroys both pieces before the ability runs.</param>
/// <param name="swapOnMerge">Swaps the pieces first.</param>
public sealed class MergeCondition(
    EntityIndex entityIndex1, EntityIndex entityIndex2, Ability mergeAbility, bool removePiece, bool swapOnMerge = false,
    int hintPriority = 0) : IInteraction
{
    public const int PriorityOverMatches = 100;

    public EntityIndex EntityIndex1 => entityIndex1;

    public EntityIndex EntityIndex2 => entityIndex2;

    public Ability MergeAbility => mergeAbility;

    public bool SwapOnMerge => swapOnMerge;

    public Tile[] MergeTiles { get; set; } = [];

    /// <summary>Targets of the ability: the center, then the tiles of the first and of the second type.</summary>
    public Tile[] MergeParameter { get; private set; } = [];

    public int Priority => hintPriority + PriorityOverMatches;

    public Tile[] InputTiles { get; set; } = [];

    public Tile[] TargetTiles => MergeTiles;

    /// <summary>Creates the merge for two tiles, ready to be executed; null if the game has none for these pieces.</summary>
    public static MergeCondition? Generate(IPlayGameController controller, Tile? a, Tile? b, Tile? newTarget = null)
    {
        if (a?.Piece is not { } first || b?.Piece is not { } second) return null;

        return Find(controller, first, second)?.CreateFor(controller, a, b, newTarget ?? b);
    }

    /// <summary>Finds the game's list entry for two pieces, in either order.</summary>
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
                if (!tile.HasSpread() && !tile.PreventSpread()) tile.CreateSpread(controller);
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

    private MergeCondition CreateFor(IPlayGameController controller, Tile a, Tile b, Tile center)
    {
        var isReversed = entityIndex1 != entityIndex2 && !a.HasEntity(entityIndex1);
        var (first, second) = isReversed ? (b, a) : (a, b);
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
