using static Custom.CustomColorIndex;

namespace Custom;

/// <summary>Goal that a designer can select, with its label.</summary>
/// <param name="Mission">Null for an empty slot. The number to reach is set in the level.</param>
public sealed record GoalRow(string Label, Mission? Mission);

/// <summary>
/// All goals that designers can select. Kinds of entities that take hits, but have no row here, get one automatically. The first row
/// that equals a goal provides its label.
/// </summary>
internal static class GoalRows
{
    private static readonly ColorIndex Any = ColorIndex.ALL;

    public static GoalRow[] Make(IGameInitializer game)
    {
        var named = Named(game);
        var others = game.EntityTemplates.Values.Where(kind => kind is IDurability)
            .ExceptBy(named.Select(row => row.Mission?.MissionEntity.Index), kind => kind.Index)
            .Select(kind => new EliminateEntityMission(kind.Clone()));
        return [.. named, .. others.Select(goal => new GoalRow(GoalNames.Of(goal), goal))];
    }

    private static GoalRow[] Named(IGameInitializer game) =>
    [
        new("No goal", null),
        Destroy("Layer Clear", new NormalShade(1)),
        Destroy("Collect Pancake", new FixedBlockerPiece(1)),
        Eliminate("Captured Object Collect", new CapturePiece { DisplayType = (int)CaptiveType.Duck }),
        Collect("Treasure Collect: Ball", Treasure(TreasureType.Ball)),
        Collect("Treasure Collect: Rubber Duck", Treasure(TreasureType.RubberDuck)),
        Collect("Treasure Collect: Teddy Bear", Treasure(TreasureType.TeddyBear)),
        Collect("Treasure Collect: Tube", Treasure(TreasureType.Tube)),
        Collect("Treasure Collect: ToyTop", Treasure(TreasureType.ToyTop)),
        Collect("Treasure Collect: WoodenHorse", Treasure(TreasureType.WoodenHorse)),
        new("Jam Spread", new FillEntityMission(new Spread())),
        Eliminate("Growing Obstacle Clear", new GrowPiece(1, maxDurability: 1)),
        Collect("Make Growing Obstacle Clear", new GrowPiece(1, maxDurability: 1)),
        Collect("Normal Block Collect:RED", new NormalPiece(RED)),
        Collect("Normal Block Collect:YELLOW", new NormalPiece(YELLOW)),
        Collect("Normal Block Collect:GREEN", new NormalPiece(GREEN)),
        Collect("Normal Block Collect:BLUE", new NormalPiece(BLUE)),
        Collect("Normal Block Collect:PURPLE", new NormalPiece(PURPLE)),
        Collect("Normal Block Collect:ORANGE", new NormalPiece(ORANGE)),
        Eliminate("Immovable Colored Obstacle Collect", new FixedColorBlockerPiece(Any)),
        Eliminate("Immovable Cover Clear", new BlockerLock(1)),
        Collect("Movable Blocker Collect: Doughnut", new CustomMovableBlockerPiece(1, MovableBlockerType.Doughnut)),
        Collect("Movable Blocker Collect: Egg", new CustomMovableBlockerPiece(1, MovableBlockerType.Egg)),
        Collect("Movable Resistant Obstacle Collect", new CustomLineResistancePiece(1)),
        Eliminate("Thick Growing Obstacle Clear", new GrowPiece(1, maxDurability: 2)),
        Collect("Growing Obstacle Pop Collect", new MakeGrowPiece(1)),
        Eliminate("Cage Collect", new FixedChangeableLock(1)),
        Eliminate("Ribbon Collect", new CustomPassThroughMatchLock(1)),
        Eliminate("Immovable Special Obstacle 1 Collect", new MixedBlockerPiece(1)),
        Destroy("Immovable Special Obstacle 2 Collect", new FixedSpecialBlockerPiece(1)),
        new("Object Maker Collect", new HitEntityMission(new PermanentBlockerPiece())),
        Collect("Time Bomb Collect", new CustomTimeBombPiece(Any, timeCount: 1)),
        Eliminate("8 Pieces Object Collect", new CustomHitAllPiece(1)),
        Eliminate("Multi-colored Object Collect", new CustomCollectColorPiece(game.ColorNames)),
        Eliminate("Activated Immovable Obstacle Collect", new TurnOnPiece(1)),
        Eliminate("Scroll Collect", new CustomRollUp(PathType.NONE, Direction.NONE, Direction.NONE)),
        Eliminate("Curtain Collect", new PassThroughBlocker(1)),
        Eliminate("Cover Block Clear", new MovableMatchLock(1)),
        Collect("Mystery Block Collect", new MysteryPiece(Any, 1)),
        Collect("Special Block Collect:LinePiece", Line()),
        Collect("Special Block Collect:BombPiece", new CustomBombPiece(Any)),
        Collect("Special Block Collect:CrossPiece", new CrossPiece(Any)),
        Collect("Special Block Collect:FlyAwayPiece", new FlyAwayPiece(Any)),
        Collect("Special Block Collect:RainbowPiece", new CustomRainbowPiece()),
        Merge("line+line", Line(), Line()),
        Merge("line+bomb", Line(), new CustomBombPiece(Any)),
        Merge("line+rainbow", Line(), new CustomRainbowPiece()),
        Merge("bomb+bomb", new CustomBombPiece(Any), new CustomBombPiece(Any)),
        Merge("bomb+rainbow", new CustomBombPiece(Any), new CustomRainbowPiece()),
        Merge("rainbow+rainbow", new CustomRainbowPiece(), new CustomRainbowPiece()),
        Merge("line+x", Line(), new CrossPiece(Any)),
        Merge("bomb+x", new CustomBombPiece(Any), new CrossPiece(Any)),
        Merge("rainbow+x", new CustomRainbowPiece(), new CrossPiece(Any)),
        Merge("x+x", new CrossPiece(Any), new CrossPiece(Any)),
        Eliminate("Layer Puzzle Collect", new Puzzle(1, 1)),
        Eliminate("Emerald Collect", new CapturePiece { DisplayType = (int)CaptiveType.Emerald }),
        Collect("Climber Collect", new ClimberPiece(Any)),
        Eliminate("Collect Ribbon", new CustomPassThroughMatchLock(1)),
        Destroy("Collect Chemeleon", new ChameleonPiece(Any)),
        Collect("Collect Absorb Piece", new CustomAbsorbPiece(1)),
        Eliminate("Collect Cake", new CustomSpinHitPiece(CustomSpinHitPiece.Parts, SpinHitType.Cake)),
        Eliminate("Collect Pizza", new CustomSpinHitPiece(CustomSpinHitPiece.Parts, SpinHitType.FruitPizza)),
    ];

    private static GoalRow Destroy(string label, Entity entity) => new(label, new DestroyEntityMission(entity));

    private static GoalRow Collect(string label, Entity entity) => new(label, new CustomDestroyEntityMission(entity));

    private static GoalRow Eliminate(string label, Entity entity) => new(label, new EliminateEntityMission(entity));

    private static GoalRow Merge(string pair, Entity first, Entity second) =>
        new($"Special Block Combination: {pair}", new MergeSpecialPieceMission(first, second));

    private static TreasurePiece Treasure(TreasureType type) => new() { DisplayType = (int)type };

    private static CustomLinePiece Line() => new(Any, LineDirection.ALL);
}
