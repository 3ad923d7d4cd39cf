using Dovudaz.BinarySerializer;
using Dovudaz.JsonSerializer;

namespace Dovudaz.Tests.Formats;

/// <summary>Saving and loading levels in the binary format and as JSON.</summary>
public sealed class LevelFileTests
{
    private const string Level = """
        moves: 7
        author: Ada
        goal: destroy a 5
        goal: clear #
        colors: a b+

        board:
        +   +   +
        a   =2b #3
        ~   .   ,
        c   [#] .

        drops:
        v  v  v
        v  v  >^
        v  v  v
        v  v  v

        """;

    private static readonly PlainGame Game = new();

    [Test]
    public void Saved_board_is_the_same_after_loading()
    {
        PlayGameController played = new(Game, seed: 1);
        BinarySerializationManager.Load(played, Pack(Level));
        played.GetTile(0, 0)!.SetEntity(new BombPiece(new(1)));
        played.SetAllowedMove(3);

        PlayGameController binary = new(Game, seed: 2);
        BinarySerializationManager.Load(binary, BinarySerializationManager.Save(played));
        PlayGameController json = new(Game, seed: 3);
        JsonSerializationManager.Load(json, JsonSerializationManager.Save(played));

        var expected = Level.Replace("moves: 7", "moves: 3").Replace("c   [", "*b  [");
        Assert.That(Print(binary), Is.EqualTo(expected));
        Assert.That(Print(json), Is.EqualTo(expected));
    }

    [Test]
    public void Unused_mission_slots_and_missing_directions_are_not_saved()
    {
        PlayGameController session = new(Game, seed: 1);
        BinarySerializationManager.Load(session, Pack("moves: 1\ngoal: destroy a 1\nboard:\na"));
        session.Missions = [null, session.Missions[0], null, null];
        session.Tiles[0].SetDropDirections([]);
        var saved = JsonSerializationManager.Save(session);
        Assert.That(saved.Split("missionIndex"), Has.Length.EqualTo(2));
        Assert.That(saved, Does.Contain("\"dropDirections\":[]"));
    }

    [Test]
    public void Level_can_be_loaded_into_several_boards()
    {
        var level = LevelText.Read("moves: 9\ngoal: destroy a 3\nboard:\naab\nbca", Game);
        foreach (var seed in new[] { 1, 2 })
        {
            PlayGameController session = new(Game, seed: seed);
            BaseSerializer.LevelConverter.Load(level, session);
            session.StartGame();
            session.Settle();
            session.Play(session.GetTile(2, 0)!, session.GetTile(2, 1)!);
            Assert.That(session.IsMissionCompleted());
        }
    }

    [Test]
    public void Unreadable_level_does_not_change_the_board()
    {
        using ErrorLog log = new();
        PlayGameController session = new(Game, seed: 1);
        BinarySerializationManager.Load(session, Pack(Level));
        var before = Print(session);
        var bytes = Pack(Level);
        Assert.That(() => BinarySerializationManager.Load(session, bytes[..^40]), Throws.TypeOf<InvalidDataException>());
        Assert.That(() => JsonSerializationManager.Load(session, """{"width":1,"height":1,"tiles":[{"entities":[]}]}"""),
            Throws.TypeOf<InvalidDataException>());
        Assert.That(() => BinarySerializationManager.Load(session, Pack("board:\na*b .")), Throws.TypeOf<InvalidDataException>());
        Assert.That(Print(session), Is.EqualTo(before));
        Assert.That(log.Errors, Has.One.Contains("Entity Conversion Failed"), "two pieces on one tile");
    }

    [Test]
    public void Kinds_unknown_to_the_game_are_logged_and_skipped()
    {
        var bytes = Pack("moves: 1\ngoal: hit # 1\ngoal: destroy a 1\nboard:\n# a");
        PlainGame smaller = new()
        {
            EntityTemplates = Game.EntityTemplates.Where(kind => kind.Key != EntityIndex.FIXED_BLOCKER_PIECE).ToDictionary(),
            MissionTemplates = Game.MissionTemplates.Where(kind => kind.Key != MissionIndex.HIT_ENTITY).ToDictionary(),
        };
        using ErrorLog log = new();
        PlayGameController session = new(smaller, seed: 1);
        BinarySerializationManager.Load(session, bytes);
        Assert.That(TextBoard.Print(session), Is.EqualTo(".a"));
        Assert.That(session.Missions.Select(mission => mission?.Index), Is.EqualTo(new MissionIndex?[] { null, MissionIndex.DESTROY_ENTITY, null, null }));
        Assert.That(log.Errors, Is.EqualTo(new[] { "<color=red>CreateMission Failed: HIT_ENTITY</color>" })
            .Using<string, string>((line, text) => line.EndsWith(text, StringComparison.Ordinal)));
    }

    [TestCase("""{"width":2,"height":1,"missions":[],"tiles":[null,null]}""", "..", TestName = "Missing tiles are empty")]
    [TestCase("""{"Width":1,"HEIGHT":1,"missions":[],"more":3,"tiles":[{"visible":true,"entities":[]}]}""", ",",
        TestName = "Names in any case, and unknown names")]
    [TestCase("""{"width":2,"height":2,"missions":[],"tiles":[null,null,null]}""", ".\n..", TestName = "The last tile is missing")]
    public void Incomplete_json_is_loaded(string json, string board)
    {
        PlayGameController session = new(Game, seed: 1);
        JsonSerializationManager.Load(session, json);
        Assert.That(TextBoard.Print(session), Is.EqualTo(board));
    }

    [Test]
    public void Single_drop_direction_of_old_files_is_loaded()
    {
        PlayGameController session = new(Game, seed: 1);
        JsonSerializationManager.Load(session,
            """{"width":1,"height":1,"missions":[],"tiles":[{"dropDirections":[],"dropDirection":6,"entities":[]}]}""");
        Assert.That(session.GetTile(0)!.DropDirections, Is.EqualTo(new[] { Direction.RIGHT }));
    }

    [TestCase("", TestName = "Empty text")]
    [TestCase("null", TestName = "Null")]
    [TestCase("{} {}", TestName = "Two values")]
    [TestCase("""{"width":"1"}""", TestName = "A string instead of a number")]
    [TestCase("""{"author":"\ud800"}""", TestName = "Half a surrogate pair")]
    public void Damaged_json_throws_InvalidDataException(string json) =>
        Assert.That(() => JsonSerializationManager.Read(json, Game), Throws.TypeOf<InvalidDataException>());

    [Test]
    public void Description_from_the_editor_is_saved()
    {
        EditGameController editor = new(Game);
        JsonSerializationManager.Load(editor, JsonSerializationManager.Save(new EditGameController(Game) { Width = 1, Height = 1, Description = "\"Easy\"" }));
        Assert.That(editor.Description, Is.EqualTo("\"Easy\""));
    }

    private static byte[] Pack(string text) => BinarySerializationManager.Write(LevelText.Read(text, Game), Game);

    private static string Print(IGameController controller) =>
        LevelText.Print(BinarySerializationManager.Read(BinarySerializationManager.Save(controller), Game), Game);
}
