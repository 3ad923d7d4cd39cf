using Dovudaz.BaseSerializer;

namespace Dovudaz;

internal sealed class LevelTextReader
{
    private readonly IGameInitializer _initializer;
    private readonly LevelNotation _notation;
    private readonly LevelData _level = new() { Missions = [], GlobalSettings = [], Tiles = [] };
    private readonly Dictionary<string, Action<string>> _lineReaders;
    private readonly Dictionary<string, List<string>> _grids = new() { ["board"] = [], ["drops"] = [] };
    private bool _hasStars;

    public LevelTextReader(IGameInitializer initializer)
    {
        _initializer = initializer;
        _notation = new(initializer);
        _lineReaders = new()
        {
            ["moves"] = value => _level.AllowedMove = LevelNotation.ReadInt(value),
            ["author"] = value => _level.Author = value,
            ["game"] = _ => { }, // the caller has already used this line to choose the initializer
            ["symbol"] = _notation.Define,
            ["goal"] = value => _level.Missions!.Add(ReadGoal(LevelNotation.Split(value))),
            ["colors"] = ReadColors,
            ["stars"] = ReadStars,
            ["setting"] = value => ReadSetting(LevelNotation.Split(value)),
        };
    }

    public LevelData Read(string text)
    {
        var lines = text.ReplaceLineEndings("\n").Split('\n');
        List<string>? grid = null;
        for (var i = 0; i < lines.Length; i++)
        {
            var line = lines[i].Trim();
            if (line.Length == 0) continue;
            if (line.EndsWith(':') && _grids.TryGetValue(line[..^1], out var next)) grid = next;
            else if (grid is not null) grid.Add(line);
            else if (line[0] != '#') ReportErrorsAt($"Line {i + 1}", () => ReadLine(line));
        }

        ReadBoard(_grids["board"]);
        if (_grids["drops"] is { Count: > 0 } drops) ReadDrops(drops);
        if (!_hasStars) ReadStars(LevelText.Auto);
        return _level;
    }

    private static void ReportErrorsAt(string place, Action read)
    {
        try
        {
            read();
        }
        catch (Exception error) when (error is FormatException or InvalidDataException)
        {
            throw new FormatException($"{place}: {error.Message}", error);
        }
    }

    private void ReadLine(string line)
    {
        var parts = line.Split(':', 2, StringSplitOptions.TrimEntries);
        if (parts.Length < 2 || !_lineReaders.TryGetValue(parts[0], out var read))
            throw new FormatException($"'{parts[0]}' is not one of {string.Join(", ", _lineReaders.Keys.Concat(_grids.Keys))}.");
        read(parts[1]);
    }

    private Mission ReadGoal(string[] words)
    {
        var kind = Array.Find(LevelText.Goals, goal => goal.Word == words.FirstOrDefault()).Kind;
        var known = _initializer.MissionTemplates;
        if (!known.TryGetValue(kind, out var template))
        {
            var kinds = LevelText.Goals.Where(goal => known.ContainsKey(goal.Kind)).Select(goal => goal.Word);
            throw new FormatException($"A goal begins with {string.Join(", ", kinds)}.");
        }

        var remaining = new Queue<string>(words[1..]);
        var mission = template.Clone();
        if (kind != MissionIndex.REACH_TO_SCORE) mission.MissionEntity = ReadTarget(remaining);
        var parameter = mission.GetParameter();
        if (parameter is EntityAndGoalParameter pair) pair.Entity = ReadTarget(remaining);
        if (parameter is IGoal goal)
        {
            goal.AutoCalculated = !remaining.TryPeek(out var count) || !char.IsAsciiDigit(count[0]);
            goal.Goal = goal.AutoCalculated ? 0 : LevelNotation.ReadInt(remaining.Dequeue());
        }

        mission.SetParameter(_notation.Read(parameter, remaining));
        return mission;
    }

    private Entity ReadTarget(Queue<string> words)
    {
        if (!words.TryDequeue(out var word)) throw new FormatException("The goal does not name an entity.");

        var entity = _notation.Read(word);
        if (entity is IColor colored && (colored.Color == ColorIndex.RANDOM || colored.Color == ColorIndex.NO_COLOR))
            colored.Color = ColorIndex.ALL;
        return entity;
    }

    private void ReadColors(string value)
    {
        var priorities = new NormalPieceColorPriority[_initializer.ColorNames.Count];
        foreach (var word in LevelNotation.Split(value))
        {
            var color = word[0] - 'a';
            if ((uint)color >= (uint)priorities.Length || word[1..] is not ("" or "+"))
                throw new FormatException($"'{word}' is not a color. Colors are a to {(char)('a' + priorities.Length - 1)}, with a + for frequent ones.");
            priorities[color] = word.Length == 1 ? NormalPieceColorPriority.LOW : NormalPieceColorPriority.HIGH;
        }

        AddSetting(GlobalSettingIndex.NORMAL_PIECE, _ => new NormalPieceGlobalSettingParameter { ColorPriorities = [.. priorities] });
    }

    private void ReadStars(string value)
    {
        _hasStars = true;
        List<int> scores = value == LevelText.Auto
            ? [.. new int[_initializer.ScoreCount]]
            : [.. LevelNotation.Split(value).Select(LevelNotation.ReadInt)];
        if (scores.Count != _initializer.ScoreCount) throw new FormatException($"The level needs a score for each of its {_initializer.ScoreCount} stars.");
        AddSetting(GlobalSettingIndex.SCORE, _ => new ScoreParameter { Scores = scores, IsAuto = value == LevelText.Auto });
    }

    private void ReadSetting(string[] words)
    {
        if (words.Length == 0 || !Enum.TryParse<GlobalSettingIndex>(words[0], out var index))
            throw new FormatException($"A setting is one of {string.Join(", ", Enum.GetNames<GlobalSettingIndex>())}.");
        AddSetting(index, parameter => _notation.Read(parameter, words[1..]));
    }

    private void AddSetting(GlobalSettingIndex index, Func<Parameter, Parameter> read)
    {
        var setting = _initializer.GlobalSettings.Find(template => template.Index == index)?.Clone()
            ?? throw new FormatException($"The game has no setting {index}.");
        setting.SetParameter(read(setting.GetParameter()));
        _level.GlobalSettings!.Add(setting);
    }

    private void ReadBoard(List<string> lines)
    {
        var rows = TextBoard.ReadCells(string.Join('\n', lines));
        (_level.Width, _level.Height) = (rows[0].Length, rows.Length);
        for (var y = 0; y < _level.Height; y++)
        {
            var cells = rows[^(y + 1)];
            if (cells.Length != _level.Width)
                throw new FormatException($"Row {y} from below has {cells.Length} tiles, the top row has {_level.Width}.");

            for (var x = 0; x < _level.Width; x++)
            {
                ReportErrorsAt($"Tile ({x},{y})", () =>
                {
                    var tile = TextBoard.ReadTile(x, y, cells[x], _notation.Rows);
                    tile.Entities = tile.Entities!.ConvertAll(entity => (Entity?)_notation.RequireKnown(entity!));
                    _level.Tiles!.Add(tile);
                });
            }
        }
    }

    private void ReadDrops(List<string> lines)
    {
        var rows = TextBoard.ReadCells(string.Join('\n', lines));
        if (rows.Length != _level.Height || Array.Exists(rows, row => row.Length != _level.Width))
            throw new FormatException("The drops need a direction for every tile of the board.");

        foreach (var (tile, cell) in _level.Tiles!.Zip(rows.Reverse().SelectMany(row => row)))
        {
            tile!.DropDirections = [.. cell.Select(arrow => (Direction)LevelText.Directions.IndexOf(arrow))];
            if (tile.DropDirections.Exists(direction => direction < 0))
                throw new FormatException($"'{cell}' is not a direction. Directions are {LevelText.Directions}.");
        }
    }
}
