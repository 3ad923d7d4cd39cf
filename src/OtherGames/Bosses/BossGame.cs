using Dovudaz.BossStrategy;

namespace Custom.Trials;

/// <summary>The normal game with bosses on its boards.</summary>
public sealed class BossGame : CustomGameInitializer
{
    public BossGame()
    {
        BossPiece boss = new(ColorIndex.NO_COLOR, width: 2, height: 2);
        EntityTemplates = new Dictionary<EntityIndex, Entity>(EntityTemplates) { [EntityIndex.BOSS_PIECE] = boss };
        GlobalSettings.Add(new BossGlobalSetting(this) { Parameter = { AttackEntityIndex = 0 } });
        GlobalSettings.Add(new SpawnPieceGlobalSetting(this, boss) { Parameter = { MaxCount = 0 } }); // no new bosses appear, unless a level sets another limit
        BossAttackEntities =
        [
            new("Biscuit", new FixedBlockerPiece(1)),
            new("Doughnut", new CustomMovableBlockerPiece(1, MovableBlockerType.Doughnut)),
            new("Line", new CustomLinePiece(ColorIndex.RANDOM, LineDirection.RANDOM)),
        ];
        Verifiers = [.. Verifiers, LevelChecks.BossPieceOverlapVerify];
        Steps.Insert(Steps.FindIndex(step => step is CheckShuffleStep), new CheckBossStep(new BossMoveStrategy(), new BossAttackStrategy()));
    }

    public override string Name => "bosses";

    public override CustomGameInitializer CreateNew() => new BossGame();
}
