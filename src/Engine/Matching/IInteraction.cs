namespace Dovudaz;

/// <summary>Something that a touch, a swap or a cascade sets off. The play state calls the three steps in a row.</summary>
public interface IInteraction
{
    /// <summary>The rank among possible moves; the hint shows the highest.</summary>
    int Priority { get; }

    /// <summary>The tiles to touch for it, its own first.</summary>
    Tile[] InputTiles { get; }

    /// <summary>The tiles on which it acts.</summary>
    Tile[] TargetTiles { get; }

    void PreExecute(IPlayGameController controller);

    void Execute(IPlayGameController controller, int combo);

    void PostExecute(IPlayGameController controller);
}

/// <summary>A tap that sets off the piece on a tile.</summary>
public sealed class SingleTouchInteraction(IPlayGameController controller, Tile tile) : IInteraction
{
    public int Priority { get; } =
        Array.Find(controller.MatchConditions, condition => condition is NoColorMatchCondition)?.GetHintPriority() ?? 0;

    public Tile[] InputTiles { get; } = [tile];

    public Tile[] TargetTiles => InputTiles;

    public void PreExecute(IPlayGameController controller)
    {
    }

    public void Execute(IPlayGameController controller, int combo) =>
        tile.Hit(controller, HitType.NONE, hitAbility: null, tile.HasSpread());

    public void PostExecute(IPlayGameController controller)
    {
    }
}

/// <summary>An ability that the player uses on tiles, such as a booster.</summary>
public sealed class AbilityInteraction(Ability ability, Tile[] tiles) : IInteraction
{
    public int Priority => 0;

    public Tile[] InputTiles => tiles;

    public Tile[] TargetTiles => tiles;

    public void PreExecute(IPlayGameController controller)
    {
    }

    public void Execute(IPlayGameController controller, int combo) => ability.Run(controller, tiles).Forget();

    public void PostExecute(IPlayGameController controller)
    {
    }

    public override string ToString() => $"[{ability}, {string.Join<Tile>(',', tiles)}]";
}
