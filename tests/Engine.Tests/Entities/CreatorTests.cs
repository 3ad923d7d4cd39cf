namespace Dovudaz.Tests.Entities;

/// <summary>Which entities creators make, and in which color.</summary>
public sealed class CreatorTests
{
    private const string Bombs = "b", Rainbows = "r";

    // Bombs have priority over rainbow pieces. If there is nothing special to create, the piece is a normal one.
    [TestCase(Bombs + Rainbows, true, "BOMB RAINBOW NORMAL")]
    [TestCase(Rainbows, true, "RAINBOW NORMAL NORMAL")]
    [TestCase("", true, "NORMAL NORMAL NORMAL")]
    [TestCase(Bombs + Rainbows, false, "NORMAL NORMAL NORMAL")]
    public void Creator_makes_entities_enabled_by_the_level(string selected, bool canSpawn, string made)
    {
        CreatorDetail rainbow = new(Rainbows, new RainbowPiece(), Priority: 2), bomb = new(Bombs, new BombPiece(ColorIndex.NO_COLOR), Priority: 1);
        PlainGame game = new() { CreatorEntities = [rainbow, bomb] };
        game.GlobalSettings.AddRange([new SpawnPieceGlobalSetting(game, rainbow.Entity), new SpawnPieceGlobalSetting(game, bomb.Entity)]);
        var session = new TestBoard("+ ./. .", game: game).Session;
        var creator = session.GetTile(0, 1)!.GetEntity<Creator>()!;
        foreach (var selection in creator.Parameter.CreatorSelections!)
            selection.Selected = selected.Contains(selection.CreatedEntity is BombPiece ? Bombs : Rainbows, StringComparison.Ordinal);
        creator.OnCreateAfterLoad(session, session.GetTile(0, 1)!);
        Assert.That(creator.CanCreateEntity(new RainbowPiece()), Is.EqualTo(selected.Contains(Rainbows, StringComparison.Ordinal)));

        var pieces = Enumerable.Range(0, 3).Select(_ =>
            creator.GetOrCreateCanMoveEntity(session, session.GetTile(0, 1)!, session.GetTile(0, 0)!, canSpawn)!.Index.ToString());
        Assert.That(string.Join(' ', pieces).Replace("_PIECE", ""), Is.EqualTo(made));
    }

    // The creator is in the upper left corner. At a rate of 0 no new piece falls into a match, at 100 every new piece does.
    [TestCase("+ _ _/. a a", 100, "a")]
    [TestCase("+ _ _/. a a", 0, "bcdef")]
    [TestCase("+ _/. _/a _/a _", 100, "a", TestName = "Two equal pieces are waiting below")]
    [TestCase("+ _/. _/. _/# a", 100, "abcdef", TestName = "No color matches")]
    [TestCase("+ _ _/. a b/. a a", 100, "a", TestName = "The piece falls to the lowest free tile")]
    [TestCase("+ _ _/. a a", -1, "abcdef", TestName = "No cascading rate")]
    public void Colors_of_new_pieces_depend_on_the_cascading_rate(string rows, int rate, string colors)
    {
        using Session session = new(rate);
        TextBoard.Load(session, rows.Replace('/', '\n'), missions: PlainGame.EndlessGoal());
        var creator = session.GetTile(0, session.Height - 1)!;
        CascadingCreatorColorStrategy strategy = new();
        var created = Enumerable.Range(0, 200).Select(_ => strategy.CalculateRandomColor(session, creator, creator.Down!)).Distinct();
        Assert.That(string.Concat(created.Select(color => (char)('a' + color.Value)).Order()), Is.EqualTo(colors));
        Assert.That(session.Random.ReferenceCount, Is.EqualTo(200), "one draw per piece");
    }

    private sealed class Session(int rate) : PlayGameController(new PlainGame(), seed: 1)
    {
        public override int GetCascadingRate() => rate;
    }
}
