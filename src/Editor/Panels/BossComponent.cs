using Custom;

namespace Dovudaz.View;

/// <summary>Panel for how the boss appears, moves and attacks.</summary>
public sealed class BossComponent : GlobalSettingEditorUI
{
    public static readonly PanelKind Kind = new("Boss", "sign_boss", GlobalSettingIndex.BOSS,
        (files, setting) => new BossComponent(files.Level, ((BossGlobalSetting)setting!).Parameter));

    private const float MaxPercent = 100;

    private static readonly (Direction Side, string Name)[] Sides =
        [(Direction.UP, "Above"), (Direction.DOWN, "Below"), (Direction.LEFT, "The left"), (Direction.RIGHT, "The right")];

    private BossComponent(EditInspector inspector, BossGlobalSettingParameter boss) : base(Kind, inspector)
    {
        AddNumber("Health", () => boss.Health, health => boss.Health = health);
        AddRow(
            Cells.Caption("Moves every"), Cells.Space, Cells.Number(() => boss.MoveInterval, turns => Write(() => boss.MoveInterval = turns)),
            Cells.Caption("turns, by"), Cells.Number(() => boss.MoveTiles, tiles => Write(() => boss.MoveTiles = tiles)), Cells.Caption("tiles"));
        AddRow(
            Cells.Caption("Comes from"), Cells.Space,
            Cells.DropDown([.. Sides.Select(side => side.Name)], () => Array.FindIndex(Sides, side => side.Side == boss.SpawnDirection),
                index => Write(() => boss.SpawnDirection = Sides[index].Side), width: 180));
        AddRow(
            Cells.Caption("Turns round"), Cells.Space,
            Cells.Slider(
                () => boss.DirectionChangeProbability / MaxPercent,
                share => Write(() => boss.DirectionChangeProbability = (int)MathF.Round(share * MaxPercent)), width: 154),
            Cells.Number(() => boss.DirectionChangeProbability, percent => Write(() => boss.DirectionChangeProbability = percent), max: (int)MaxPercent));
        if (Level.Initializer.BossAttackEntities is { Count: > 0 } attacks) AddAttacks(attacks, boss);
        AddNumber("Interval in turns", () => boss.AbilityInterval, turns => boss.AbilityInterval = turns);
        AddNumber("Tiles at a time", () => boss.AbilityTargetTileCount, tiles => boss.AbilityTargetTileCount = tiles);
        AddNumber("Max on the board", () => boss.MaxAttackEntityOnScreen, count => boss.MaxAttackEntityOnScreen = count);
        AddRow(Cells.CheckBox(
            "Comes even if no goal asks for it", () => boss.SpawnEvenIfNotInMission, isOn => Write(() => boss.SpawnEvenIfNotInMission = isOn)));
    }

    public override bool IsUnused => !Level.Missions.Exists(mission => mission?.MissionEntity.Index == EntityIndex.BOSS_PIECE);

    private void AddAttacks(IReadOnlyList<CreatorDetail> attacks, BossGlobalSettingParameter boss) => AddRow(
        Cells.Caption("Throws"), Cells.Space,
        Cells.DropDown(
            [.. attacks.Select(attack => EntityNames.Of(attack.Entity))], () =>
                boss.AttackEntityIndex, index => Write(() => boss.AttackEntityIndex = index), width: 180,
            (index, place) => attacks.ElementAtOrDefault(index) is { } attack ? PieceIcon.Of(attack.Entity, place).Thing : null));

    private void AddNumber(string label, Func<int> read, Action<int> write) =>
        AddRow(Cells.Caption(label), Cells.Space, Cells.Number(read, number => Write(() => write(number))));
}
