namespace Dovudaz;

/// <summary>
/// Ability of a rainbow merged with a special piece: converts the normal pieces of one color to such special pieces and
/// activates them. Other pieces of that color are hit.
/// </summary>
/// <param name="entityIndex">The special piece to create.</param>
public abstract class RainbowConvertAbility(EntityIndex entityIndex) : Ability
{
    private static readonly DefaultRainbowConvertStrategy DefaultStrategy = new();

    private Dictionary<Tile, Entity> _newPieces = [];

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => CanConvert(controller, targets);

    /// <summary>Whether the board has pieces to convert: of the partner's color or, if the partner has none, of any color.</summary>
    internal static bool CanConvert(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [_, var partner, _, ..]) return false;

        return partner.GetColor() is { IsReal: true } color
            ? GetStrategy(controller).GetAffectedTilesForConvert(controller, color).Count > 0
            : FindColorsWithoutTargets(controller).Count < controller.Initializer.ColorNames.Count;
    }

    /// <summary>The tile's piece will be converted, but hasn't been yet.</summary>
    public bool IsConvertTile(Tile tile) => _newPieces.ContainsKey(tile);

    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var center, var partner, var rainbow, ..]) return;

        var strategy = GetStrategy(controller);
        var color = GetTargetColor(controller, partner);
        var isTouchable = partner.CanSingleTouchActivation();
        TileOnActivated = center;
        MergeSpread(partner.HasSpread() || rainbow.HasSpread());
        rainbow.DestroyEntity(Layer.PIECE);
        if (center != partner) center.ChangeEntity(controller, partner, Layer.PIECE);

        var toConvert = strategy.GetAffectedTilesForConvert(controller, color);
        var affected = toConvert.Union(strategy.GetAffectedTilesForHit(controller, color));
        if (isTouchable) affected = affected.Union([center]);
        MakePieces(controller, toConvert, isTouchable ? ColorIndex.NO_COLOR : color);

        partner.LockDrop();
        rainbow.LockDrop();

        // A colored special piece counts for the goals of its color when it is activated. If it has no color, the old piece
        // must count instead.
        await ConvertAndHit(controller, targets, [.. affected], ignoreMission: !isTouchable);
        partner.UnlockDrop();
        rainbow.UnlockDrop();
    }

    protected virtual Entity? CreateEntity(IPlayGameController controller, ColorIndex color)
    {
        var piece = controller.CreateEntity(entityIndex);
        if (piece is IColor colored) colored.Color = color;
        return piece;
    }

    private void MakePieces(IPlayGameController controller, List<Tile> tiles, ColorIndex color)
    {
        _newPieces = [];
        foreach (var tile in tiles)
        {
            if (CreateEntity(controller, color) is not { } piece) continue;

            piece.OnCreateInGame(controller);
            _newPieces.Add(tile, piece);
        }
    }

    // Converted tiles stay locked until all are converted. Then they are activated in board order, whatever order the view
    // used.
    private async Task ConvertAndHit(IPlayGameController controller, Tile[] targets, List<Tile> affected, bool ignoreMission)
    {
        List<Tile> converted = [.. _newPieces.Keys];
        var conversions = new PendingTasks();
        await ShowOnTiles(controller, targets, affected, tile =>
        {
            if (!_newPieces.Remove(tile, out var piece))
            {
                Hit(controller, tile);
                return;
            }

            tile.Lock();
            conversions.Add(Convert(controller, tile, piece, ignoreMission));
        });
        await conversions.All;
        foreach (var tile in converted)
        {
            tile.Unlock();
            Hit(controller, tile);
        }
    }

    /// <summary>Replaces a piece with a special piece.</summary>
    /// <param name="ignoreMission">The old piece counts only for goals that the new one doesn't count for, such as chameleon goals.</param>
    internal static Task Convert(IPlayGameController controller, Tile tile, Entity piece, bool ignoreMission)
    {
        var old = tile.Piece!;
        var conversion = tile.Convert(controller, piece, ignoreMission);
        if (ignoreMission) CountOld(controller, tile, old, piece);
        return conversion;
    }

    private static void CountOld(IPlayGameController controller, Tile tile, Entity old, Entity piece)
    {
        foreach (var mission in controller.Missions.Concat(controller.CurrentCameraDetailParameter?.Missions ?? []))
        {
            if (mission?.IsValid(tile, piece) == false)
                controller.HandleMissionResult(tile, old, mission.OnDestroyEntity(tile, old), mission);
        }
    }

    private void Hit(IPlayGameController controller, Tile tile) =>
        tile.HitWithValidator(controller, HitType.RAINBOW_CONVERT, this, HasSpread, new DestroyPieceHitValidator());

    private static List<ColorIndex> FindColorsWithoutTargets(IPlayGameController controller) =>
    [
        .. from value in Enumerable.Range(0, controller.Initializer.ColorNames.Count)
        let color = new ColorIndex(value)
        where GetStrategy(controller).GetAffectedTilesForConvert(controller, color).Count == 0
        select color,
    ];

    /// <summary>Returns the partner's color, or a color from the board if it has none.</summary>
    internal static ColorIndex GetTargetColor(IPlayGameController controller, Tile partner) =>
        partner.GetColor() is { IsReal: true } color ? color : GetStrategy(controller).PickColor(controller, FindColorsWithoutTargets(controller));

    internal static IRainbowConvertStrategy GetStrategy(IPlayGameController controller) =>
        controller.Initializer.RainbowConvertStrategy ?? DefaultStrategy;
}
