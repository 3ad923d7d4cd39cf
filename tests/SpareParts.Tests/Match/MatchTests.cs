using Tarnwick.MultiPlayer;
using static Tarnwick.MultiPlayer.Match.STATE;

namespace Coppermere.SpareParts.Tests;

public sealed class MatchTests : ServicesFixture
{
    private readonly List<string> _log = [];
    private Room _room;
    private Match _master;
    private Match _guest;

    [SetUp]
    public void Meet()
    {
        _log.Clear();
        _room = new(isMaster: true);
        _master = Join("master", _room);
        _guest = Join("guest", _room.Other);
    }

    [TestCase(true, true)]
    [TestCase(true, false)]
    public async Task Both_players_finish_together_and_can_play_again(bool masterAgain, bool guestAgain)
    {
        Assert.That(await _master.Open(1) && await _guest.Open(1));
        for (var game = 0; game < 2; game++)
        {
            _log.Clear();
            var first = _guest.Ready("Finn", 7);
            Assert.That(first.IsCompleted, Is.False);
            Assert.That(await _master.Ready(new Score(1, null), null), Is.EqualTo(new ReadyPacket("Finn", 7)));
            Assert.That(await first, Is.EqualTo(new ReadyPacket(new Score(1, null), null)));

            _master.Send(new Score(5, "süß"));
            _guest.Fin("done");
            Assert.That(_log, Is.EqualTo(new[] { "guest: Score { Points = 5, Text = süß }", "guest ends: done", "master ends: done" }));

            var answer = _master.ReMatch(masterAgain);
            Assert.That(await _guest.ReMatch(guestAgain), Is.EqualTo(masterAgain && guestAgain));
            Assert.That(await answer, Is.EqualTo(masterAgain && guestAgain));
            Assert.That((_master.State, _guest.State), Is.EqualTo((OPENED, OPENED)));
        }
    }

    [Test]
    public async Task Waiting_player_learns_that_the_opponent_has_left()
    {
        await _master.Open(1);
        await _guest.Open(1);
        var ready = _guest.Ready("Finn", null);
        _master.Close();
        Assert.That(await ready, Is.Null);
        Assert.That((_master.State, _guest.State), Is.EqualTo((NONE, NONE)));
        Assert.That(_log, Is.EqualTo(new[] { "guest closes: True", "master closes: False" }));
    }

    [Test]
    public async Task Getting_ready_immediately_after_a_rematch_works()
    {
        Assert.That(await _master.Open(1) && await _guest.Open(1));
        _ = (_master.Ready(null, null), _guest.Ready(null, null));
        _master.Fin("done");
        var (master, guest) = (PlayAgain(_master, "Ada"), PlayAgain(_guest, "Finn"));
        Assert.That((master.IsCompleted, guest.IsCompleted), Is.EqualTo((true, true)));
        Assert.That((await master, await guest), Is.EqualTo((new ReadyPacket("Finn", null), new ReadyPacket("Ada", null))));

        static async Task<ReadyPacket?> PlayAgain(Match match, string name) => await match.ReMatch(true) ? await match.Ready(name, null) : null;
    }

    [Test]
    public void Test_room_returns_all_messages_after_a_second()
    {
        var match = Join("Ada", new MatchEditor101());
        match.OnSend += message => _log.Add($"Ada says: {message}");
        var canceled = match.Open(1);
        match.Close();
        var open = match.Open(1);
        Wait(1);
        Assert.That((canceled.Result, open.Result), Is.EqualTo((false, true)));
        match.Ready("too early", null);
        match.Close();
        Wait(1);

        match.Open(1);
        Wait(1);
        var ready = match.Ready("Ada", null);
        Assert.That(ready.IsCompleted, Is.False);
        Wait(1);
        Assert.That(ready.Result, Is.EqualTo(new ReadyPacket("Ada", null)));
        _log.Clear();
        match.Send("hello");
        Wait(1);
        Assert.That(_log, Is.EqualTo(new[] { "Ada says: hello", "Ada: hello" }));
    }

    [Test]
    public void Undeclared_records_and_invalid_messages_are_ignored()
    {
        var undeclared = new MatchFormat([typeof(Undeclared)]).Write(PACKET.PLAY, new Undeclared("file"));
        var otherVersion = new MatchFormat([typeof(Score)]).Write(PACKET.PLAY, new Score(1, null));
        otherVersion[otherVersion.AsSpan().IndexOf("Points"u8)]++; // a record whose members have other names
        foreach (var message in new[] { undeclared, otherVersion, [], [2], [2, 0, 1, 0] }) _room.Send(message);
        Assert.That(_log, Is.Empty);
    }

    private Match Join(string name, IMatchRoom room)
    {
        var match = new Match(room, typeof(Score));
        match.OnRecv += message => _log.Add($"{name}: {message}");
        match.OnFin += packet => _log.Add($"{name} ends: {packet}");
        match.OnClose += byOpponent => _log.Add($"{name} closes: {byOpponent}");
        return match;
    }

    public sealed record Score(int Points, string? Text);

    public sealed record Undeclared(string Path);

    /// <summary>Room of one player. Its messages arrive in the other player's room.</summary>
    private sealed class Room : IMatchRoom
    {
        private readonly bool _isMaster;

        public Room(bool isMaster, Room? other = null)
        {
            _isMaster = isMaster;
            Other = other ?? new(!isMaster, this);
        }

        public event Action<byte[]>? Received;

        public event Action<bool>? Left;

        public Room Other { get; }

        public Task<bool?> Open(int gameVariant) => Task.FromResult<bool?>(_isMaster);

        public void Send(byte[] message) => Other.Received?.Invoke(message);

        public void Close() => Other.Left?.Invoke(true);
    }
}
