namespace Dovudaz;

/// <summary>A large obstacle. Every fourth hit throws copies of the entity that the level's settings define onto the board.</summary>
public class PermanentPieceSpreader(int width, int height) : EntityWithRect<RectParameter>(EntityIndex.PERMANENT_PIECE_SPREADER,
    Layer.PIECE, new() { Width = width, Height = height }, Spreaders.Rules, HitTypes.MatchOrRainbow)
{
    private const int HitsToThrow = 4; // number of hits before each throw, and also of the entities thrown

    /// <summary>Hits left until it throws.</summary>
    public int Durability { get; private set; } = HitsToThrow;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (MatchState != MatchState.READY) return HitResult.NONE;

        AddResistanceFromAbility(controller, hitAbility);
        if (--Durability == 0)
        {
            Durability = HitsToThrow;
            Spread(controller, hitAbility);
        }

        return new(Changed: true, Destroyed: false, PreventHit: true);
    }

    private void Spread(IPlayGameController controller, Ability? hitAbility)
    {
        if (controller.GetGlobalSetting<GlobalSetting>(GlobalSettingIndex.PIECE_SPREADER)?.GetParameter()
            is not EntityParameter { Entity: { } thrown }) return;

        controller.GetTile(X, Y)!.Throw(controller,
            new SpreadPieceNearbyAbility(HitsToThrow, thrown.CloneInGame(controller), Spreaders.GetMatchTiles(hitAbility), Spreaders.TimeOut)).Forget();
    }
}
