using static Dovudaz.EntityIndex;

namespace Custom.Trials;

/// <summary>This game with rainbows that also catch what falls in meanwhile, and fly-aways that choose anew in the air.</summary>
public sealed class DynamicGame : CustomGameInitializer
{
    private const int FlightsOfPair = 3;

    public DynamicGame()
    {
        FlyAwayPieceAttackStrategy = new DynamicFlyAwayAttackStrategy();
        EntityTemplates = new Dictionary<EntityIndex, Entity>(EntityTemplates) { [FLY_AWAY_PIECE] = new DynamicFlyAwayPiece() };
        MergeConditions =
        [
            new(NORMAL_PIECE, RAINBOW_PIECE, new DynamicRainbowByMergeAbility(splashOnActivatedTile: true), removePiece: false, swapOnMerge: true),
            new(LINE_PIECE, RAINBOW_PIECE, new DynamicRainbowLineAbility(), removePiece: false),
            new(BOMB_PIECE, RAINBOW_PIECE, new DynamicRainbowBombAbility(), removePiece: false),
            new(FLY_AWAY_PIECE, RAINBOW_PIECE, new DynamicRainbowFlyAwayAbility(), removePiece: false),
            new(LINE_PIECE, FLY_AWAY_PIECE, new DynamicFlyAwayWithEntityAbility(), removePiece: false),
            new(BOMB_PIECE, FLY_AWAY_PIECE, new DynamicFlyAwayWithEntityAbility(), removePiece: false),
            new(FLY_AWAY_PIECE, FLY_AWAY_PIECE, new DynamicFlyAwayByMergeAbility(FlightsOfPair), removePiece: false),
            .. MergeConditions.Where(merge => merge.MergeAbility is not (RainbowByMergeAbility or RainbowConvertAbility or AbstractFlyAwayAbility)),
        ];
    }

    public override string Name => "dynamic";

    public override CustomGameInitializer Another() => new DynamicGame();

    private sealed class DynamicFlyAwayPiece() : FlyAwayPiece(ColorIndex.RANDOM)
    {
        public override void OnBeforeDestroy(IPlayGameController controller) =>
            Ability = new DynamicFlyAwayAbility(controller.Initializer.FlyCount, DepartureAbility);
    }
}
