namespace Dovudaz.Tests.Entities;

/// <summary>What creators make, and in which colour.</summary>
public sealed class CreatorTests
{
    private const string Bombs = "b", Rainbows = "r";

    // Bombs come before rainbows; a piece that nothing special replaces is a normal one.
    [TestCase(Bombs + Rainbows, true, "BOMB RAINBOW NORMAL")]
    [TestCase(Rainbows, true, "RAINBOW NORMAL NORMAL")]
    [TestCase("", true, "NORMAL NORMAL NORMAL")]
    [TestCase(Bombs + Rainbows, false, "NORMAL NORMAL NORMAL")]
    public void Makes_what_the_level_has_switched_on(string selected, bool canSpawn, string made)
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

    // The creator stands in the upper left corner. At a rate of 0 no new piece falls into a match, at 100 each one does.
    [TestCase("+ _ _/. a a", 100, "a")]
    [TestCase("+ _ _/. a a", 0, "bcdef")]
    [TestCase("+ _/. _/a _/a _", 100, "a", TestName = "On two that wait below")]
    [TestCase("+ _/. _/. _/# a", 100, "abcdef", TestName = "Where none can, any")]
    [TestCase("+ _ _/. a b/. a a", 100, "a", TestName = "It is the lowest free tile that counts")]
    [TestCase("+ _ _/. a a", -1, "abcdef", TestName = "Without a rate")]
    public void Colours_follow_the_cascading_rate(string rows, int rate, string colors)
    {
        using Session session = new(rate);
        TextBoard.Load(session, rows.Replace('/', '\n'), missions: PlainGame.EndlessGoal());
        var creator = session.GetTile(0, session.Height - 1)!;
        CascadingCreatorColorStrategy strategy = new();
        var drawn = Enumerable.Range(0, 200).Select(_ => strategy.CalculateRandomColor(session, creator, creator.Down!)).Distinct();
        Assert.That(string.Concat(drawn.Select(color => (char)('a' + color.Value)).Order()), Is.EqualTo(colors));
        Assert.That(session.Random.ReferenceCount, Is.EqualTo(200), "one draw a piece");
    }

    private sealed class Session(int rate) : PlayGameController(new PlainGame(), seed: 1)
    {
        public override int GetCascadingRate() => rate;
    }
}
