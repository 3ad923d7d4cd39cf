using Tarnwick.Native;
using VovUzorudid.Helios;
using static VovUzorudid.Helios.GoogleSignIn.Result;

namespace Coppermere.SpareParts.Tests;

public sealed class GoogleSignInTests : ServicesFixture, IAndroidBridge
{
    private readonly List<string> _calls = [];
    private GoogleSignIn _google;

    object IAndroidBridge.Activity => this;

    [SetUp]
    public void TakePhone()
    {
        _calls.Clear();
        _google = new(this);
    }

    [TestCase("", STATE.SUCCEED)]
    [TestCase("User Cancel", STATE.CANCEL)]
    [TestCase("no network", STATE.FAILED)]
    public void Simultaneous_sign_ins_share_one_result(string message, STATE state)
    {
        var (first, second) = (_google.SignIn(), _google.SignIn());
        Assert.That(_google.IsConnecting);
        if (message.Length == 0) _google.OnSignInSuccessed();
        else _google.OnSignInFailed(message);
        Assert.That((Await(first), Await(second), _google.IsConnecting),
            Is.EqualTo((new GoogleSignIn.Result(state, message), new GoogleSignIn.Result(state, message), false)));
    }

    [Test]
    public void Login_throws_if_the_service_fails_but_not_if_the_player_cancels()
    {
        var bridge = new GoogleLoginBridge(_google);
        var login = bridge.Login();
        _google.OnSignInUserCancel();
        Assert.That(Await(login), Is.False);
        login = bridge.Login();
        _google.OnSignInFailed("no network");
        Assert.Throws<IOException>(() => Await(login));
        login = bridge.Login();
        _google.OnSignInSuccessed();
        Assert.That((Await(login), bridge.UniqueId, bridge.GetDisplayName(), bridge.GetAccessToken()),
            Is.EqualTo((true, "getId", "getDisplayName", "getIdToken")));
        bridge.Logout();
        Assert.That(_calls[^1], Is.EqualTo("signOut"));
    }

    object? IAndroidBridge.Call(object target, string method, params object?[] arguments)
    {
        _calls.Add(method);
        return method;
    }

    object IAndroidBridge.New(string type, params object[] arguments) => throw new NotSupportedException();

    object? IAndroidBridge.Read(object target, string field) => throw new NotSupportedException();

    object IAndroidBridge.Listen(string type, NativeInterfaceManager listener) => throw new NotSupportedException();
}
