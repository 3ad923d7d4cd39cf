/*
 * Edits the conditions under which one special piece falls in: its limits on the board, interval,
 * number at a time, chance and share. Make decides whether a panel is created at all, and the
 * constructor then binds each row to the condition by a pair of delegates that read and write it.
 * CanCreate searches the board for a source of the piece, for this panel's IsUnused and for the
 * panel of the alarm clocks.
 */
using Custom;
using VovUzorudid.Diagnostics;

namespace Dovudaz.View;

/// <summary>Panel for a special piece that creators make: when it falls in, and how many can be on the board. Each piece has its own panel.</summary>
public sealed class SpawnPieceComponent : GlobalSettingEditorUI
{
    public static readonly PanelKind Kind = new("Falls in", "sign_falls_in", GlobalSettingIndex.SPAWN_PIECE,
        (files, setting) => Make(files.Level, ((SpawnPieceGlobalSetting)setting!).Parameter));

    private readonly SpawnConditionParameter _condition;

    /// <summary>
    /// The piece's name goes into the title, because a level can have several of these panels.
    /// </summary>
    private SpawnPieceComponent(EditInspector inspector, SpawnConditionParameter condition, Entity entity)
        : base(Kind, inspector, $"Falls in: {EntityNames.Of(entity).ToLowerInvariant()}")
    {
        _condition = condition;
        AddRow(
            Cells.Caption("On the board"), Cells.Space, Cells.Number(() => condition.MinCount, count => Write(() => condition.MinCount = count)),
            Cells.Caption("to"), Cells.Number(() => condition.MaxCount, count => Write(() => condition.MaxCount = count)));
        AddRow(
            Cells.Caption("Interval in moves"), Cells.Space,
            Cells.Number(() => condition.GenerateInterval, moves => Write(() => condition.GenerateInterval = moves)));
        AddRow(
            Cells.Caption("At a time"), Cells.Space,
            Cells.Number(() => condition.SpawnCountPerTurn, count => Write(() => condition.SpawnCountPerTurn = count)));
        AddShare("Chance", () => condition.SpawnProbability, share => condition.SpawnProbability = share);
        AddShare("Max share", () => condition.MaxRate, share => condition.MaxRate = share);
    }

    /// <summary>
    /// CreatorEntity can't be null when the panel is created, since Make has checked it.
    /// </summary>
    public override bool IsUnused => !CanCreate(Level, _condition.CreatorEntity!);

    private static SpawnPieceComponent? Make(EditInspector inspector, SpawnConditionParameter condition)
    {
        var offers = inspector.EditGameController.Initializer.CreatorEntities;
        // Needs an entity that accepts at least one of the game's creator entities. A null entity
        // fails the pattern and leads to the warning and null, so the level gets no panel for this
        // condition.
        if (condition.CreatorEntity is { } entity && offers.Any(offer => entity.IsValidCreation(offer.Entity))) return new(inspector, condition, entity);
        Debugger.Warning($"CreatorDetail NOT EXIST: {condition.CreatorEntity}");
        return null;
    }

    /// <summary>Returns whether anything on the board can create the entity.</summary>
    internal static bool CanCreate(IGameController level, Entity entity) =>
        (entity.Index == EntityIndex.CLIMBER_PIECE && level.GetEntityCount(EntityIndex.CLIMBER_CHANGER) > 0)
        || level.Tiles.Exists(tile => tile.GetEntity<Creator>()?.IsCreationAvailable(entity) == true);

    /// <summary>
    /// The slider and the field read and write the same value, so the designer can drag it roughly
    /// or type it exactly. Both go through Write, which marks the level as modified. The field
    /// accepts at most 1, the whole.
    /// </summary>
    private void AddShare(string label, Func<float> read, Action<float> write) => AddRow(
        Cells.Caption(label), Cells.Space, Cells.Slider(read, share => Write(() => write(share)), width: 154),
        Cells.Fraction(read, share => Write(() => write(share)), max: 1));
}
