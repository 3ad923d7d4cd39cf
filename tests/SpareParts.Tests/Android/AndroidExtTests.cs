using Tarnwick;
using Tarnwick.Native;

namespace Coppermere.SpareParts.Tests;

public sealed class AndroidExtTests : ServicesFixture
{
    private Phone _phone;
    private AndroidExt _device;

    [SetUp]
    public void TakePhone()
    {
        _phone = new();
        _device = new(_phone);
    }

    [Test]
    public void Only_one_alert_can_be_open_at_a_time()
    {
        NativeInterface.Alerts = _device;
        var first = NativeInterface.ShowAlert("Hello", "Again?", "Yes", "No");
        Assert.That(NativeInterface.ShowAlert("Hello", "And now?", "Yes").Result, Is.False);
        Assert.That(_phone.Calls, Is.EqualTo(new[] { "setListener listener", "showAlert Hello Again? Yes No" }));
        _phone.Answer("alertButtonClicked", "Yes");
        Assert.That(Await(first));

        var second = NativeInterface.ShowAlert("Hello", "And now?", "Yes");
        _phone.Answer("alertButtonCanceled");
        Assert.That(Await(second), Is.False);
    }

    [Test]
    public void Dialogs_return_a_result_when_the_player_cancels()
    {
        var photo = _device.TakePhoto(100, 80, "me");
        _phone.Answer("takePhotoCanceled");
        Assert.That(Await(photo), Is.Null);
        photo = _device.SelectAlbum(100, 80, "me");
        _phone.Answer("selectAlbumSucceeded", "/album/me.png");
        Assert.That(Await(photo), Is.EqualTo("/album/me.png"));
        var share = _device.ShowShare("Look", "I have won!", null);
        _phone.Answer("showShareClosed", true);
        Assert.That(Await(share), Is.False);
        var permission = _device.GrantPermission("camera");
        photo = _device.TakePhoto(100, 80, "me");
        _phone.Answer("OnPermissionGranted", 2);
        _phone.Answer("takePhotoSucceeded", "/photos/me.png");
        Assert.That((Await(permission), Await(photo)), Is.EqualTo((2, "/photos/me.png")), "both questions were open at once");
    }

    [Test]
    public void Low_memory_warnings_are_reported()
    {
        var reported = (0, "");
        _device.ListenToMemory((level, memory) => reported = (level, memory));
        _phone.Answer("onTrimMemory", (15, "300"));
        Assert.That((_phone.Calls[^1], reported), Is.EqualTo(("SetListener listener", (15, "300"))));
    }

    [TestCase(2, "startActivity")]
    [TestCase(0, "showShare")] // without permission, only the text is shared
    public void Pictures_are_shared_only_with_permission(int permission, string last)
    {
        _phone.Answers["HasPermission"] = permission;
        _ = _device.ShowShare("Look", "I have won!", [1]);
        Assert.That(_phone.Calls[^1], Does.StartWith(last));
        Assert.That(PlatformContext.Instance.RecoverPoint, Is.EqualTo("showshare"));
    }

    [TestCase(1080, 2100, 420f, false)]
    [TestCase(1600, 2560, 320f, true)]
    public void Large_phones_count_as_tablets(int width, int height, float dpi, bool isTablet)
    {
        NativeInterface.Device = _device;
        _phone.Answers["SDK_INT"] = 30;
        _phone.Answers["x"] = width;
        _phone.Answers["y"] = height;
        _phone.Answers["ydpi"] = dpi;
        Assert.That(NativeInterface.IsTablet(), Is.EqualTo(isTablet));
    }

    [TestCase("DK", "da", "DK")]
    [TestCase("", "da", "da")]
    public void Locale_is_the_country_or_else_the_language(string country, string language, string reported)
    {
        (_phone.Answers["getCountry"], _phone.Answers["getLanguage"]) = (country, language);
        Assert.That(_device.GetCurrentLocaleID(), Is.EqualTo(reported));
    }

    [TestCase("38400000-8cf0-11bd-b23e-10b96e40000d", "38400000-8cf0-11bd-b23e-10b96e40000d")]
    [TestCase("00000000-0000-0000-0000-000000000000", "_GUID")]
    [TestCase(null, "_GUID")] // the phone's advertising service fails
    public void Device_ID_is_the_advertising_ID_or_else_a_random_one(string? id, string kept)
    {
        Configure("""{ "storeType": 2 }""");
        if (id is not null) _phone.Answers["getId"] = id;
        else _phone.Answers["getAdvertisingIdInfo"] = new InvalidOperationException("no service");
        Assert.That(_device.VendorIdentifier(), Does.Match("^[0-9a-f]{32}$"));
        Assert.That(Preferences.Current.GetString("DeviceUniqueId"), Does.EndWith(kept));
        Assert.That(TakeErrors(), Has.Length.EqualTo(id is null ? 1 : 0));
    }

    /// <summary>Records all calls and answers like a real phone.</summary>
    private sealed class Phone : IAndroidBridge
    {
        private NativeInterfaceManager? _listener;

        public List<string> Calls { get; } = [];
        public Dictionary<string, object> Answers { get; } = [];
        public object Activity => "activity";

        public void Answer(string method, object? argument = null) => _listener?.RaiseEvent(method, argument);

        public object New(string type, params object[] arguments) => type;

        public object? Call(object target, string method, params object?[] arguments)
        {
            Calls.Add($"{method} {string.Join(' ', arguments)}");
            var answer = Answers.GetValueOrDefault(method, "object");
            return answer is Exception error ? throw error : answer;
        }

        public object? Read(object target, string field) => Answers.GetValueOrDefault(field);

        public object Listen(string type, NativeInterfaceManager listener)
        {
            _listener = listener;
            return "listener";
        }
    }
}
