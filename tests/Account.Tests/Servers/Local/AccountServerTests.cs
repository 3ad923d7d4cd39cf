using VovUzorudid.Helios;

namespace Coppermere.Account.Tests;

public sealed class AccountServerTests : AccountFixture
{
    private const string Type = "GOOGLE";
    private const string Fox = "fox";

    [Test]
    public void Login_needs_the_right_password()
    {
        var account = Create();

        Assert.That(Login(account.userId, account.password), Is.EqualTo("success"));
        Assert.That(Login(account.userId, "guessed"), Is.EqualTo("not found"));
        Assert.That(Login("../accounts/" + account.userId, account.password), Is.EqualTo("not found"));
        Assert.That(Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories).Select(File.ReadAllText),
            Has.None.Contains(account.password!).And.None.Contains(account.session!));
    }

    [Test]
    public void Proven_sign_in_leads_to_its_account()
    {
        var (first, second) = (Create(), Create());
        Assert.That(Link(first, token: "guessed", previousId: ""), Is.EqualTo("failure"));

        var token = SocialToken.For(Type, Fox);
        Assert.That(Find(first, token)!.result, Is.EqualTo("not found"));
        Assert.That(Link(first, token, previousId: ""), Is.EqualTo("success"));
        Assert.That(Link(second, token, previousId: ""), Is.EqualTo("failure"), "it is linked to another account by now");
        Assert.That(Find(second, "guessed")!.password, Is.Null);

        var found = Find(second, token)!;
        Assert.That(found.userId, Is.EqualTo(first.userId));
        Assert.That(Login(found.userId, found.password), Is.EqualTo("success"));
        Assert.That(Login(first.userId, first.password), Is.EqualTo("success"), "the first device can still log in");

        Assert.That(Link(second, token, previousId: first.userId!), Is.EqualTo("success"));
        Assert.That(Find(first, token), Is.Null, "its session has ended");
        Assert.That(Find(second, token)!.userId, Is.EqualTo(second.userId));
        Assert.That(Await(Backend.UnlinkSocialId(second.session!, new(Type, Fox), token))!.result, Is.EqualTo("success"));
        Assert.That(Find(Create(), token)!.result, Is.EqualTo("not found"));
    }

    [Test]
    public void Deleted_account_leaves_only_a_record_of_its_deletion()
    {
        var account = Create();
        var folder = new ServerFolder(Folder, isShared: true);
        folder.Write("games", account.userId!, new List<int> { 1 });
        Link(account, SocialToken.For(Type, Fox), previousId: "");

        Assert.That(Await(Backend.DeleteId(account.session!))!.result, Is.EqualTo("success"));

        Assert.That(Directory.EnumerateFiles(Folder, "*.json", SearchOption.AllDirectories).Count(), Is.EqualTo(1));
        Assert.That(Login(account.userId, account.password), Is.EqualTo("deleted"));
        Assert.That(Find(Create(), SocialToken.For(Type, Fox))!.result, Is.EqualTo("not found"));
        Assert.That(Await(Backend.DeleteId(account.session!)), Is.Null);
        Assert.That(HeliosHelper.CurrentState, Is.EqualTo(LoginState.SessionExpired));
    }

    private CreateIdResponse Create() => Await(Backend.CreateId())!;

    private string? Login(string? userId, string? password) => Await(Backend.Login(new(userId!, password!)))!.result;

    private GetSocialIdResponse? Find(CreateIdResponse account, string token) =>
        Await(Backend.GetSocialId(account.session!, new(Type, Fox), token));

    private string? Link(CreateIdResponse to, string token, string previousId) =>
        Await(Backend.LinkSocialId(to.session!, new(Type, Fox, previousId), token))!.result;
}
