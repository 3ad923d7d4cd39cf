using HeartSystem;
using Tarnwick;
using VelModule.Network;
using VovUzorudid.Frostbell;
using VovUzorudid.Helios;
using VovUzorudid.Store;
using static VovUzorudid.Frostbell.DefaultReceiveItemsResult;

namespace Coppermere.Account.Tests;

public sealed class GiftTests : AccountFixture, IAlerts
{
    private static readonly ItemInfo Coins = new("a", "inventory", "coin", "Coins", 50);
    private static readonly ItemInfo Packs = new("b", "shop", "coin70", "Packs", 2);

    private readonly List<string> _read = [];
    private ServerFolder _folder;
    private bool _accepts;

    [SetUp]
    public void Listen()
    {
        Ship(
            ("velbs.configuration",
                """{ "configs": { "staging": { "helios": { "loginUrl": "https://account.invalid" }, "frostbell": { "url": "https://gifts.invalid" } } } }"""),
            ("vovuzorudid.configuration", """{ "requestKey": "coppermere-match", "hosts": { "account.invalid": "account", "gifts.invalid": "gifts" } }"""));
        _folder = new(Folder, isShared: true);
        LocalServers.Add("gifts", GiftServer.Make(_folder).Answer);
        _read.Clear();
        _accepts = true;
        StartOn(new(), open: () => NativeInterface.Alerts = this);
    }

    [Test]
    public void Waiting_gifts_are_received_together_and_only_once()
    {
        Send(Coins, Packs, new("c", "inventory", "heart", "Lives", 3));
        _accepts = false;
        Assert.That(Offer(), Is.EqualTo(UserCancelled));
        Assert.That(Wallet.GetItemCount("coin"), Is.Zero);

        _accepts = true;
        Assert.That(Offer(), Is.EqualTo(Success));
        Assert.That((Wallet.GetItemCount("coin"), MailBox.SavedHeartCount), Is.EqualTo((190, 3)));
        Assert.That(Offer(), Is.EqualTo(Empty));
        Assert.That(_read, Is.EqualTo(Enumerable.Repeat("Coins x 50\nPacks x 2\nLives x 3", 2)));
    }

    [Test]
    public void Unknown_gifts_keep_waiting()
    {
        ItemInfo[] strange =
        [
            new("c", "coupon", "coin", "Odd", 1), new("d", "shop", "nothing", "Odd", 1),
            new("e", "inventory", "wallet_inventory", "Odd", 1), new("f", "inventory", "coin", "Odd", -5),
        ];
        Send([.. strange, Coins]);
        Assert.That(Offer(), Is.EqualTo(Success));
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(50));
        Assert.That(Await(FrostbellHelper.LoadItems()), Is.EqualTo(strange));
    }

    [TestCase(true)] // the server has removed the gift, but its response got lost
    [TestCase(true, "{}")] // the response contains neither success nor failure
    [TestCase(false)] // the request got lost
    public void Gift_is_neither_lost_nor_doubled_if_a_message_gets_lost(bool isReceived, string? response = null)
    {
        Send(Coins);
        var server = GiftServer.Make(_folder);
        LocalServers.Add("gifts", async (request, stop) =>
        {
            var isLost = request.RequestUri!.AbsolutePath == "/ReceiveMultipleItems";
            var answer = isLost && !isReceived ? new() : await server.Answer(request, stop);
            return !isLost ? answer : response is null ? throw new HttpRequestException("lost") : await LocalServers.Text(response);
        });
        Assert.That(Offer(), Is.EqualTo(ReceiveItemFail));
        Assert.That(Wallet.GetItemCount("coin"), Is.Zero);

        LocalServers.Add("gifts", server.Answer);
        StartOn(Preferences.Current, open: () => NativeInterface.Alerts = this);
        KeyedValues.LoadData(new() { once = [] }); // as if a game from another computer was loaded
        Assert.That(Offer(), Is.EqualTo(isReceived ? Empty : Success));
        Assert.That(Offer(), Is.EqualTo(Empty));
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(50));
    }

    [Test]
    public void Server_only_removes_gifts_that_are_waiting()
    {
        Send(Coins, Packs);
        Assert.That(Await(FrostbellHelper.ReceiveItem("a")));
        Assert.That(Await(FrostbellHelper.ReceiveItem("a")), Is.False);
        Assert.That(Await(FrostbellHelper.ReceiveMultipleItems("a", "b")), Is.False);
        Assert.That(Await(FrostbellHelper.LoadItems()), Is.EqualTo(new[] { Packs }));
    }

    [Test]
    public void Invalid_gifts_do_not_hide_valid_ones()
    {
        _folder.Write("gifts", "everyone", new object?[] { null, 5, new { _id = "c", type = "inventory", itemId = "coin", itemCount = "many" }, Coins });
        Assert.That(Offer(), Is.EqualTo(Success));
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(50));
    }

    [TestCase("{}")]
    [TestCase("""{ "result": "failure" }""")]
    [TestCase("""{ "result": "Success" }""")]
    public void Gifts_need_the_servers_confirmation(string answer)
    {
        Send(Coins);
        var server = GiftServer.Make(_folder);
        LocalServers.Add("gifts", (request, stop) =>
            request.RequestUri!.AbsolutePath == "/LoadItems" ? server.Answer(request, stop) : LocalServers.Text(answer));
        Assert.That(Offer(), Is.EqualTo(ReceiveItemFail));
        Assert.That(Wallet.GetItemCount("coin"), Is.Zero);
    }

    [Test]
    public void Gifts_need_an_account()
    {
        Send(Coins);
        LocalServers.Add("account", (_, _) => LocalServers.Text("{}"));
        StartOn(new(), open: () => NativeInterface.Alerts = this);
        Assert.That(Offer(), Is.EqualTo(LoadItemFail));
        Assert.That(_read, Is.Empty);
    }

    Task<bool> IAlerts.Ask(string title, string message, string positiveButton, string? negativeButton)
    {
        _read.Add(message);
        return Task.FromResult(_accepts);
    }

    private void Send(params ItemInfo[] gifts) => _folder.Write("gifts", HeliosHelper.UserId!, gifts);

    private DefaultReceiveItemsResult Offer() => Await(FrostbellHelper.ShowDefaultReceiveItemsPopup());
}
