namespace Dovudaz;

/// <summary>Adds shades (floor covers that hits remove) to the given tiles, or to the target tiles if none are given.</summary>
public sealed class AddShadeAbility : AddObstacleAbility
{
    private readonly Tile[]? _affectedTiles;

    public AddShadeAbility(int maxDurability, int addDurability, Tile[]? affectedTiles) : this(maxDurability, addDurability, 0, affectedTiles)
    {
    }

    public AddShadeAbility(int maxDurability, int addDurability, int displayType, Tile[]? affectedTiles)
        : base(EntityIndex.NORMAL_SHADE, maxDurability, addDurability, displayType)
    {
        if (maxDurability < 1) throw new ArgumentException($"maxDurability={maxDurability}");
        if (addDurability < 1) throw new ArgumentException($"addDurability={addDurability}");

        _affectedTiles = affectedTiles;
    }

    public AddShadeAbilityStrategy Strategy { get; set; } = new();

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => GetAffectedTiles(targets).Length > 0;

    public override Task Run(IPlayGameController controller, Tile[] targets) => base.Run(controller, GetAffectedTiles(targets));

    protected override bool CanAdd(IPlayGameController controller, Tile tile, bool isPresent) => Strategy.CanAffectTile(controller, tile);

    private Tile[] GetAffectedTiles(Tile[] targets) => _affectedTiles is [_, ..] tiles ? tiles : targets;
}
