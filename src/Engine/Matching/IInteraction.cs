namespace Dovudaz;

/// <summary>A match, merge or ability that follows from a touch, a swap or falling pieces. The play state calls the three Execute methods in order.</summary>
public interface IInteraction
{
    /// <summary>Priority among the possible moves. Hints prefer moves with a high priority.</summary>
    int Priority { get; }

    /// <summary>The tiles the player touches for this move, in order.</summary>
    Tile[] InputTiles { get; }

    /// <summary>The tiles that the move affects. A match leaves out its center.</summary>
    Tile[] TargetTiles { get; }

    void PreExecute(IPlayGameController controller);

    void Execute(IPlayGameController controller, int combo);

    void PostExecute(IPlayGameController controller);
}

/// <summary>Activates the piece on a tapped tile.</summary>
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

/// <summary>Uses an ability, such as a booster, on tiles.</summary>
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
