namespace Custom;

/// <summary>
/// Pieces that creators, spreaders, panels and mystery pieces can produce.
/// The order must not change: levels store weights in this order, and creators try the pieces in this order.
/// </summary>
internal static class SpawnLists
{
    private static readonly ColorIndex RandomColor = ColorIndex.RANDOM;

    public static CreatorDetail[] OfCreators() =>
    [
        new("TreasurePiece", new TreasurePiece { DisplayType = (int)TreasureType.ALL }, 1, "sinker0"),
        new("RainbowPiece", new CustomRainbowPiece(), 2, "block_special"),
        new("LinePieceVertical", new CustomLinePiece(RandomColor, LineDirection.VERTICAL), 2, "vertical_r"),
        new("LinePieceHorizontal", new CustomLinePiece(RandomColor, LineDirection.HORIZONTAL), 2, "horizontal_b"),
        new("BombPiece", new CustomBombPiece(RandomColor), 2, "block_bomb_y"),
        new("CrossPiece", new CrossPiece(RandomColor), 2, "icon_goal_x"),
        new("Dozidodod", new ChameleonPiece(RandomColor), 2, "chameleon"),
        new("Movable Blocker: doughnut", new CustomMovableBlockerPiece(1, MovableBlockerType.Doughnut), 2, "spiralsnow"),
        new("MovableBlockerPiece egg", new CustomMovableBlockerPiece(2, MovableBlockerType.Egg), 2, "jollyfish1"),
        new("Mystery", new MysteryPiece(RandomColor, 1), 2, "random_yellow"),
        new("TimeBomb", new CustomTimeBombPiece(RandomColor, timeCount: 5), 2, "timebomb_yellow"),
        new("Climber", new ClimberPiece(RandomColor), 2, "butterfly_y"),
        new("FlyAwayPiece", new FlyAwayPiece(RandomColor), 2, "block_two_y"),
        new("LineResistancePiece", new CustomLineResistancePiece(1), 2, "swirl_balloon"),
        new("Honey Bread", new MakeGrowPiece(1), 2, "chocolate_caramel"),
        new("AbsorbPiece", new CustomAbsorbPiece(1), 2, "sugarcookie"),
    ];

    public static CreatorDetail[] OfSpreaders() =>
    [
        new("Normal Piece", new CustomNormalPiece(RandomColor)),
        new("Bomb Piece", new CustomBombPiece(RandomColor)),
        new("Line Piece: Random", new CustomLinePiece(RandomColor, LineDirection.RANDOM)),
        new("Line Piece: Vertical", new CustomLinePiece(RandomColor, LineDirection.VERTICAL)),
        new("Line Piece: Horizontal", new CustomLinePiece(RandomColor, LineDirection.HORIZONTAL)),
        new("XPiece", new CrossPiece(RandomColor)),
        new("Rainbow Piece", new CustomRainbowPiece()),
        new("Dozidodod", new ChameleonPiece(RandomColor)),
        new("Movable Blocker: doughnut", new CustomMovableBlockerPiece(1, MovableBlockerType.Doughnut)),
        new("Movable Blocker: egg", new CustomMovableBlockerPiece(2, MovableBlockerType.Egg)),
        new("Movable Blocker: honeybread", new MakeGrowPiece(1)),
        new("Mystery", new MysteryPiece(RandomColor, 1)),
        new("TimeBomb", new CustomTimeBombPiece(RandomColor, timeCount: 10)),
        new("Climber", new ClimberPiece(RandomColor)),
        new("FlyAwayPiece", new FlyAwayPiece(RandomColor)),
        new("LineResistancePiece", new CustomLineResistancePiece(1)),
    ];

    public static CreatorDetail[] OfSpecialPieces() =>
    [
        new("Bomb Piece: Random", new CustomBombPiece(RandomColor)),
        new("Line Piece - Color: Random, Line: Vertical", new CustomLinePiece(RandomColor, LineDirection.VERTICAL)),
        new("Line Piece - Color: Random, Line: Horizontal", new CustomLinePiece(RandomColor, LineDirection.HORIZONTAL)),
        new("Cross Piece - Color: Random", new CrossPiece(RandomColor)),
    ];

    public static CreatorDetail[] OfMysteries() =>
    [
        new("Line Piece", new CustomLinePiece(RandomColor, LineDirection.RANDOM)),
        new("Bomb Piece", new CustomBombPiece(RandomColor)),
        new("Rainbow Piece", new CustomRainbowPiece()),
        new("Line Piece + Blocker Lock", new CustomLinePiece(RandomColor, LineDirection.RANDOM)),
        new("Bomb Piece + Blocker Lock", new CustomBombPiece(RandomColor)),
        new("Rainbow Piece + Blocker Lock", new CustomRainbowPiece()),
        new("Fixed Blocker hp1", new FixedBlockerPiece(1)),
        new("Fixed Blocker hp2", new FixedBlockerPiece(2)),
        new("Fixed Blocker hp3", new FixedBlockerPiece(3)),
        new("Fixed Blocker hp4", new FixedBlockerPiece(4)),
        new("Fixed Blocker hp5", new FixedBlockerPiece(5)),
        new("Grow Piece", new GrowPiece(1, maxDurability: 1)),
        new("Generate Grow Piece", new GenerateGrowPiece()),
        new("Climber", new ClimberPiece(RandomColor)),
        new("Movable Blocker: Doughnut", new CustomMovableBlockerPiece(1, MovableBlockerType.Doughnut)),
        new("Time Bomb", new CustomTimeBombPiece(RandomColor, timeCount: 10)),
        new("Dozidodod", new ChameleonPiece(RandomColor)),
        new("Normal Piece + Fixed Match Lock", new ChameleonPiece(RandomColor)),
    ];
}
