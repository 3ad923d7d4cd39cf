namespace Custom;

/// <summary>Tests on a copy of the board whether a booster would hit anything, so that no booster is wasted.</summary>
public sealed class BoosterTrial : IPlayGameHitEvent, IPlayGameSplashHitEvent
{
    private bool _hasHit;

    private BoosterTrial()
    {
    }

    public static bool Hits(IPlayGameController controller, Ability ability, Tile tile)
    {
        using var copy = controller.Clone();
        var trial = new BoosterTrial();
        copy.SubjectManager.SubscribeSubjects(trial);
        copy.UseAbility(ability.Clone(), [copy.Tiles[tile.Index]]);
        return trial._hasHit;
    }

    public void OnHit(IPlayGameController controller, Tile tile, Entity entity, HitType hitType, Ability? hitAbility) => _hasHit = true;

    public void OnSplashHit(IPlayGameController controller, Tile tile, Tile caller, HitType hitType, Entity? hitEntity, Entity entity,
        Ability? hitAbility) => _hasHit = true;
}
