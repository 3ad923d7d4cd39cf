using VovUzorudid.Diagnostics;

namespace Dovudaz.BaseSerializer;

/// <summary>Loads levels into boards and saves boards as levels.</summary>
public static class LevelConverter
{
    private const int MaxSide = 100;

    /// <summary>Loads a level into a board. If this fails, the board is unchanged or empty.</summary>
    /// <exception cref="InvalidDataException">The level is damaged or can't be played.</exception>
    public static void Load(LevelData level, IGameController controller)
    {
        Check(level);
        controller.InitializeBeforeLoad();
        try
        {
            Fill(controller, level);
            controller.InitializeAfterLoad();
        }
        catch (Exception error)
        {
            controller.InitializeBeforeLoad();
            throw new InvalidDataException($"{level} can't be played: {error.Message}", error);
        }
    }

    /// <summary>Returns a copy of the board's current state. Later changes to the board don't affect it.</summary>
    public static LevelData Save(IGameController controller) => new()
    {
        Width = controller.Width,
        Height = controller.Height,
        Tiles = [.. controller.Tiles.Select(Save)],
        AllowedMove = controller.GetAllowedMove(),
        Missions = controller.Missions.ConvertAll(mission => mission?.Clone()),
        GlobalSettings = controller.GlobalSettings.ConvertAll(setting => (GlobalSetting?)setting.Clone()),
        Author = controller.Author,
        Description = (controller as IEditGameController)?.Description,
    };

    /// <inheritdoc cref="Save(IGameController)"/>
    public static TileData Save(Tile tile) => new()
    {
        Visible = tile.Visible,
        CanPassThroughPiece = tile.CanPassThroughPiece,
        DropDirections = [.. tile.DropDirections],
        Entities =
        [
            .. tile.Entities.ToArray().Where(entity => entity.CanSerialize(tile))
                .OrderByDescending(entity => entity.Layer).Select(entity => entity.Clone()),
        ],
    };

    private static void Check(LevelData level)
    {
        if (level.Tiles is not { } tiles) throw new InvalidDataException("The level has no tiles.");
        if (level.Missions is null) throw new InvalidDataException("The level has no list of goals.");
        if (level.Width is < 1 or > MaxSide || level.Height is < 1 or > MaxSide || tiles.Count > level.Width * level.Height)
            throw new InvalidDataException($"The size ({level.Width} x {level.Height}) or the number of tiles ({tiles.Count}) is invalid.");

        for (var i = 0; i < tiles.Count; i++)
        {
            if (tiles[i] is { } tile) Check(tile, $"({i % level.Width},{i / level.Width})");
        }
    }

    private static void Check(TileData tile, string position)
    {
        if (tile.Entities is null) throw new InvalidDataException($"Tile {position} has no list of entities.");

        HashSet<Layer> layers = [];
        foreach (var entity in tile.Entities.OfType<Entity>())
        {
            if (entity is IRect { Width: > MaxSide } or IRect { Height: > MaxSide })
                throw new InvalidDataException($"{entity.Index} on {position} is larger than any board.");
            if (layers.Add(entity.Layer)) continue;

            Debugger.Error($"<color=red>Entity Conversion Failed: {entity} on {position} </color>");
            throw new InvalidDataException($"Layer entity already have: {entity.Layer} on {position}");
        }
    }

    /// <summary>Returns the board's own setting that matches a stored one, or null if there is none.</summary>
    public static GlobalSetting? GetEqualGlobalSetting(GlobalSetting? deserializedGlobalSetting, IGameController controller) =>
        controller.GlobalSettings.Find(setting => setting.IsEqual(deserializedGlobalSetting));

    private static void Fill(IGameController controller, LevelData level)
    {
        controller.Width = level.Width;
        controller.Height = level.Height;
        controller.Author = level.Author ?? "";
        LoadTiles(level, controller);
        controller.SetAllowedMove(level.AllowedMove);
        controller.InitialAllowedMove = level.AllowedMove;
        LoadMissions(level, controller);
        LoadGlobalSettings(level, controller);
        if (controller is IEditGameController editor) editor.Description = level.Description ?? "";
    }

    private static void LoadTiles(LevelData level, IGameController controller)
    {
        foreach (var data in level.Tiles!)
        {
            var (y, x) = Math.DivRem(controller.Tiles.Count, level.Width);
            var tile = controller.CreateTile(x, y);
            if (data is not null) Fill(tile, data);
            controller.Tiles.Add(tile);
        }
    }

    private static void LoadMissions(LevelData level, IGameController controller)
    {
        var slots = controller.Initializer.MissionCount;
        controller.Missions = [.. CopyMissions(slots, level.Missions!).Take(slots)];
    }

    private static void LoadGlobalSettings(LevelData level, IGameController controller)
    {
        foreach (var stored in level.GlobalSettings ?? [])
        {
            if (GetEqualGlobalSetting(stored, controller) is not { } setting) continue;

            setting.SetParameter(stored!.GetParameter().Clone());
            foreach (var section in (setting.GetParameter() as CameraParameter)?.CameraDetails ?? [])
                section.Missions = [.. CopyMissions(controller.Initializer.MissionCount, section.Missions)];
            setting.InitializeAfterLoad(controller);
        }
    }

    private static IEnumerable<Mission?> CopyMissions(int slots, List<Mission?> missions) =>
        missions.Select(mission => mission?.Clone()).Concat(new Mission?[Math.Max(0, slots - missions.Count)]);

    internal static void Fill(Tile tile, TileData data)
    {
        tile.Visible = data.Visible;
        tile.CanPassThroughPiece = data.CanPassThroughPiece;
        tile.SetDropDirections(data.GetDropDirections());
        tile.AddOrUpdateEntities([.. data.Entities!.OfType<Entity>().Select(entity => entity.Clone())]);
    }
}
