using System.Text.Json.Nodes;
using Tarnwick;

namespace Coppermere.Services.Tests;

public sealed class LocalDatabaseTests : ServicesFixture
{
    private DataTree _tree;
    private LocalDatabase _mine;
    private LocalDatabase _theirs;

    [SetUp]
    public void Open()
    {
        _tree = new();
        (_mine, _theirs) = (new(_tree), new(_tree));
    }

    [Test]
    public async Task Watchers_see_changes_at_above_and_below_their_path()
    {
        var values = new List<string>();
        using (await _theirs.Watch("a/b", value => values.Add(value?.ToJsonString() ?? "nothing")))
        {
            await _mine.Write("a/b/c", 1);
            await _mine.Write("a/x", 2);
            Assert.That(await _mine.Change("a/b/c", value => (int)value! + 1));
            Assert.That(await _mine.Change("a/b/c", _ => null), Is.False);
            await _mine.Write("a/b", new JsonObject { ["d"] = "e" });
            await _mine.Write("a", null);
        }
        await _mine.Write("a/b", 3);
        Assert.That(values, Is.EqualTo(new[] { "nothing", """{"c":1}""", """{"c":2}""", """{"d":"e"}""", "nothing" }));
    }

    [Test]
    public async Task Empty_nodes_are_removed()
    {
        await _mine.Write("a/b/c", 1);
        await _mine.Write("a/b/c", null);
        await _mine.Write("x/y", new JsonObject());
        Assert.That((await _mine.Read("a"), await _mine.Read("x")), Is.EqualTo((default(JsonNode), default(JsonNode))));
    }

    [Test]
    public async Task Failed_transaction_is_rolled_back()
    {
        await _mine.Write("a/b", 1);
        Assert.That(() => _tree.RunTransaction<bool>(transaction =>
        {
            transaction.Write("a", null);
            transaction.Write("a/c/d", 2);
            throw new InvalidOperationException("half way");
        }), Throws.InvalidOperationException);
        Assert.That((await _mine.Read("a"))!.ToJsonString(), Is.EqualTo("""{"b":1}"""));
    }

    [Test]
    public async Task Watchers_get_the_current_values_after_a_reconnection()
    {
        var values = "";
        await _mine.Watch("oven", value => values += $"{value} ");
        await _mine.Watch(IRealtimeDatabase.Connected, value => values += $"{value} ");
        await _mine.RemoveOnDisconnect("people/me");
        await _mine.Write("people/me", true);
        await _mine.Disconnect();
        await _theirs.Write("oven", "cold");
        await _theirs.Write("oven", "warm");
        Assert.That(() => _mine.Read("oven"), Throws.InstanceOf<IOException>());
        Assert.That(await _theirs.Read("people"), Is.Null);
        await _theirs.Write("people/me", true); // stands for a value that the disconnected player wrote too late
        await _mine.RemoveOnDisconnect("people/me");
        Assert.That(await _theirs.Read("people"), Is.Null);

        _mine.Connect();
        Assert.That(values, Is.EqualTo(" true false warm true "));
    }
}
