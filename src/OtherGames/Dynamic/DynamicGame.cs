/*
 * Builds a rule set on top of the inherited one. The constructor replaces the attack strategy and
 * the template of fly-aways, and puts its own merges before the inherited ones that remain.
 * CreateNew returns a fresh instance set up the same way.
 */
using static Dovudaz.EntityIndex;

namespace Custom.Trials;

/// <summary>The normal game, but its rainbows also hit pieces that fall in later, and its fly-aways can change their target in the air.</summary>
public sealed class DynamicGame : CustomGameInitializer
{
    private const int FlyersPerMerge = 3;

    public DynamicGame()
    {
        FlyAwayPieceAttackStrategy = new DynamicFlyAwayAttackStrategy();
        EntityTemplates = new Dictionary<EntityIndex, Entity>(EntityTemplates) { [FLY_AWAY_PIECE] = new DynamicFlyAwayPiece() };
        // Reads the inherited merges before the assignment replaces them. Those with the standard
        // rainbow or fly-away abilities are dropped, and the seven listed here take their place;
        // the remaining merges are kept.
        MergeConditions =
        [
            new(NORMAL_PIECE, RAINBOW_PIECE, new DynamicRainbowByMergeAbility(splashOnActivatedTile: true), removePiece: false, swapOnMerge: true),
            new(LINE_PIECE, RAINBOW_PIECE, new DynamicRainbowLineAbility(), removePiece: false),
            new(BOMB_PIECE, RAINBOW_PIECE, new DynamicRainbowBombAbility(), removePiece: false),
            new(FLY_AWAY_PIECE, RAINBOW_PIECE, new DynamicRainbowFlyAwayAbility(), removePiece: false),
            new(LINE_PIECE, FLY_AWAY_PIECE, new DynamicFlyAwayWithEntityAbility(), removePiece: false),
            new(BOMB_PIECE, FLY_AWAY_PIECE, new DynamicFlyAwayWithEntityAbility(), removePiece: false),
            new(FLY_AWAY_PIECE, FLY_AWAY_PIECE, new DynamicFlyAwayByMergeAbility(FlyersPerMerge), removePiece: false),
            .. MergeConditions.Where(merge => merge.MergeAbility is not (RainbowByMergeAbility or RainbowConvertAbility or AbstractFlyAwayAbility)),
        ];
    }

    public override string Name => "dynamic";

    public override CustomGameInitializer CreateNew() => new DynamicGame();

    private sealed class DynamicFlyAwayPiece() : FlyAwayPiece(ColorIndex.RANDOM)
    {
        /// <summary>
        /// Sets the ability this late because the flyer count comes from the controller's
        /// initializer, which the constructor doesn't receive.
        /// </summary>
        public override void OnBeforeDestroy(IPlayGameController controller) =>
            Ability = new DynamicFlyAwayAbility(controller.Initializer.FlyCount, DepartureAbility);
    }
}
