namespace Dovudaz;

/// <summary>An obstacle that throws normal pieces of its color with every third hit, but no more than a mission still needs.</summary>
public class PermanentNormalPieceSpreader : Piece<ColorParameter>, IColor
{
    public const int HitsToThrow = 3;
    private const int MaxThrown = 3;

    public PermanentNormalPieceSpreader(ColorIndex color) : base(EntityIndex.PERMANENT_NORMAL_PIECE_SPREADER, new() { Color = color },
        Spreaders.Rules, HitTypes.MatchOrRainbow)
    {
    }

    /// <summary>Hits left until it throws.</summary>
    public int Durability { get; private set; } = HitsToThrow;

    public ColorIndex Color
    {
        get => Parameter.Color;
        set => Parameter.Color = value;
    }

    public override bool IsAchievableMission(Tile? tile, Entity missionEntity) =>
        missionEntity is NormalPiece piece && piece.Color == Color;

    /// <summary>True while a mission needs more pieces of its color.</summary>
    public bool IsActive(IPlayGameController controller) => GetTotalRemainThrowCount(controller) > 0;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (MatchState != MatchState.READY) return HitResult.NONE;

        if (--Durability == 0)
        {
            Durability = HitsToThrow;
            Spread(controller, parentTile, hitAbility);
        }

        return new(Changed: true, Destroyed: false, PreventHit: true);
    }

    private void Spread(IPlayGameController controller, Tile tile, Ability? hitAbility)
    {
        var count = Math.Min(MaxThrown, GetTotalRemainThrowCount(controller));
        if (count <= 0 || controller.CreateEntity<NormalPiece>(EntityIndex.NORMAL_PIECE) is not { } piece) return;

        piece.Color = Color;
        tile.Throw(controller, new SpreadPieceRandomAbility(count, piece, Spreaders.GetMatchTiles(hitAbility), Spreaders.TimeOut))
            .Forget();
    }

    private int GetTotalRemainThrowCount(IPlayGameController controller) =>
        controller.Missions.Find(mission => mission is not null && IsAchievableMission(null, mission.MissionEntity))
            ?.CountMissing(controller) ?? 0;
}
