using System.Globalization;
using System.Numerics;
using VovUzorudid.Core;
using VovUzorudid.Store;

namespace Tarnwick.Native;

/// <summary>
/// Access to an Android phone through the plug-in of the game's makers. Only one alert can be open at a time; a second one returns false
/// immediately. Answers are returned on the thread that asked.
/// </summary>
public sealed class AndroidExt(IAndroidBridge phone) : NativeInterfaceBase, IAlerts
{
    private const string PlugIn = "zad.tarnwick.tarnwickext.tarnwickext";
    private const string WebView = "zad.tarnwick.tarnwickext.WebViewChecker";
    private const string Intent = "android.content.Intent";
    private const string Listener = "zad.tarnwick.tarnwickext.NativeInterfaceListener";
    private const string MemoryListener = "zad.tarnwick.tarnwickext.MemoryListener";

    private const int MayAsk = 1; // state of a permission: not granted yet, but the player can be asked
    private const int Granted = 2;

    private readonly NativeInterfaceManager _answers = new(); // shared by all questions, because the plug-in knows only one listener
    private object? _displayMetrics;
    private bool _isAsking;

    // Cached, because a phone's screen never changes.
    private object DisplayMetrics => _displayMetrics ??= ReadDisplay();

    public override string GetCurrentLocaleID()
    {
        var locale = Object("java.util.Locale", "getDefault");
        return phone.Call(locale, "getCountry") is string { Length: > 0 } country ? country : $"{phone.Call(locale, "getLanguage")}";
    }

    public override int GetBundleVersionCode() => Number(phone.Call(PlugIn, "GetBundleVersionCode"));

    public override int GetAndroidAPILevel() => Number(phone.Read("android.os.Build$VERSION", "SDK_INT"));

    public override string VendorIdentifier() => DeviceIdentity.VendorIdentifier(LookUpAdvertisingId);

    public override Vector2 GetContentSize()
    {
        var view = Object(Object(Object(phone.Activity, "getWindow"), "getDecorView"), "getRootView");
        return new(Number(phone.Call(view, "getWidth")), Number(phone.Call(view, "getHeight")));
    }

    public override Vector2 GetDeviceSize()
    {
        var point = Object(phone.New(PlugIn), "GetDeviceSize");
        return new(Number(phone.Read(point, "x")), Number(phone.Read(point, "y")));
    }

    public override bool CanOpenURL(string url) => phone.Call(phone.New(PlugIn), "CanOpenURL", url) is true;

    public override bool OpenURL(string url)
    {
        if (!CanOpenURL(url)) return false;
        phone.Call(phone.New(PlugIn), "OpenURL", url);
        return true;
    }

    public override bool OpenStore(string appid)
    {
        if (PlatformContext.StoreType != StoreType.GoogleStore) return StorePages.Of(appid) is { } pages && OpenURL(pages.Details);
        phone.Call(phone.New(PlugIn), "OpenStore", appid);
        return true;
    }

    public override bool OpenReviewPage(string appid) => OpenStore(appid);

    /// <summary>Calls <paramref name="trimmed"/>, such as <see cref="MemoryReporter.OnTrimMemory"/>, when the phone runs low on memory.</summary>
    public void ListenToMemory(Action<int, string> trimmed)
    {
        var listener = new NativeInterfaceManager();
        listener.OnTrimMemory += trimmed;
        phone.Call(Object(phone.Activity, "getApplication"), "SetListener", phone.Listen(MemoryListener, listener));
    }

    public override bool HasCamera() => Number(phone.Call("android.hardware.Camera", "getNumberOfCameras")) > 0;

    /// <summary>Shares only the text unless the player allows the game to share pictures.</summary>
    public override async Task<bool> ShowShare(string title, string message, byte[]? picture)
    {
        if (picture is not null && await HasImageSharePermission())
        {
            SharePicture(title, message, picture);
            return true;
        }
        return await Ask<bool>(
            "showshare",
            (listener, answer) => listener.OnShareClosed += isCanceled => answer(!isCanceled),
            () => phone.Call(PlugIn, "showShare", title, message));
    }

    public override Task<string?> TakePhoto(int width, int height, string fileName) => Ask<string?>(
        "takephoto",
        (listener, answer) =>
        {
            listener.OnTakePhotoSucceeded += answer;
            listener.OnTakePhotoCanceled += () => answer(null);
        },
        () => phone.Call(PlugIn, "takePhoto", width, height, fileName));

    public override Task<string?> SelectAlbum(int width, int height, string fileName) => Ask<string?>(
        "selectalbum",
        (listener, answer) =>
        {
            listener.OnSelectAlbumSucceeded += answer;
            listener.OnSelectAlbumCanceled += () => answer(null);
        },
        () => phone.Call(PlugIn, "selectAlbum", width, height, fileName));

    public override Task<int> GrantPermission(string permission) => Ask<int>(
        screen: null,
        (listener, answer) => listener.OnPermissionGranted += answer,
        () => phone.Call(PlugIn, "grantPermission", phone.Activity, permission));

    public override int HasPermission(string permission) => Number(phone.Call(PlugIn, "HasPermission", permission));

    public override float GetUsedMemoryByMegabytes() => Convert.ToSingle(phone.Call(PlugIn, "getPSS"), CultureInfo.InvariantCulture);

    public override float GetScreenDPI() => Convert.ToSingle(phone.Read(DisplayMetrics, "ydpi"), CultureInfo.InvariantCulture);

    public override string GetWebViewVersion() => $"{phone.Call(WebView, "GetWebViewVersion")}";

    public bool HasSystemFeature(string feature) => phone.Call(Object(phone.Activity, "getPackageManager"), "hasSystemFeature", feature) is true;

    public int GetMediaVolume() => Number(phone.Call(PlugIn, "GetMediaVolume"));

    public void SetMediaVolume(int volume) => phone.Call(PlugIn, "SetMediaVolume", Math.Max(0, volume));

    /// <summary>Shows a social network's button on top of the game.</summary>
    public void MakePlusOneButton(string url, int annotation, int size, int x, int y) =>
        phone.Call(PlugIn, "makePlusOneButton", url, annotation, size, x, y);

    public void RemovePlusOneButton() => phone.Call(PlugIn, "removePlusOneButton");

    async Task<bool> IAlerts.Ask(string title, string message, string positiveButton, string? negativeButton)
    {
        if (_isAsking)
        {
            Debugger.Warning("alertCallBack is not null!! 2nd call is ignored..");
            return false;
        }
        _isAsking = true;
        try
        {
            return await Ask<bool>(
                "showalert",
                (listener, answer) =>
                {
                    listener.OnAlertButtonClicked += label => answer(label == positiveButton);
                    listener.OnAlertButtonCanceled += () => answer(false);
                },
                () => phone.Call(PlugIn, "showAlert", title, message, positiveButton, negativeButton ?? ""));
        }
        finally
        {
            _isAsking = false;
        }
    }

    private static int Number(object? answer) => Convert.ToInt32(answer, CultureInfo.InvariantCulture);

    private object Object(object target, string method) =>
        phone.Call(target, method) ?? throw new InvalidOperationException($"The phone has no {method}.");

    private object ReadDisplay()
    {
        var metrics = phone.New("android.util.DisplayMetrics");
        phone.Call(Object(Object(phone.Activity, "getWindowManager"), "getDefaultDisplay"), "getMetrics", metrics);
        return metrics;
    }

    private async Task<bool> HasImageSharePermission()
    {
        const string Permission = "android.permission.WRITE_EXTERNAL_STORAGE";
        var state = HasPermission(Permission);
        return (state == MayAsk ? await GrantPermission(Permission) : state) == Granted;
    }

    private void SharePicture(string title, string message, byte[] picture)
    {
        var file = Path.Combine(Path.GetTempPath(), "shot.png");
        File.WriteAllBytes(file, picture);
        var intent = phone.New(Intent);
        phone.Call(intent, "setAction", phone.Read(Intent, "ACTION_SEND"));
        phone.Call(intent, "setType", "image/*");
        var stream = phone.Call("android.net.Uri", "fromFile", phone.New("java.io.File", file));
        foreach (var (name, value) in ((string, object?)[])[("SUBJECT", title), ("TITLE", title), ("TEXT", message), ("STREAM", stream)])
            phone.Call(intent, "putExtra", phone.Read(Intent, "EXTRA_" + name), value);
        Platform.SetRecoverPoint("showshare");
        phone.Call(phone.Activity, "startActivity", intent);
    }

    // SetRecoverPoint announces that a screen of the phone will cover the game. Closing that screen then doesn't count as a return to the game.
    private Task<T> Ask<T>(string? screen, Action<NativeInterfaceManager, Action<T>> subscribe, Action ask)
    {
        if (screen is not null) Platform.SetRecoverPoint(screen);
        var answer = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        subscribe(_answers, value => answer.TrySetResult(value)); // ignores the answers to later questions
        phone.Call(PlugIn, "setListener", phone.Listen(Listener, _answers));
        ask();
        return answer.Task;
    }

    // Returns Unknown if the phone doesn't reveal its advertising ID. The game then creates a random ID for the device.
    private string LookUpAdvertisingId()
    {
        var id = Unknown;
        Guarded.Call(this, _ => id = PlatformContext.StoreType switch
        {
            StoreType.GoogleStore =>
                $"{phone.Call(phone.Call("zad.google.android.gms.ads.identifier.AdvertisingIdClient", "getAdvertisingIdInfo", phone.Activity)!, "getId")}",
            StoreType.AmazonStore =>
                $"{phone.Call("android.provider.Settings$Secure", "getString", Object(phone.Activity, "getContentResolver"), "advertising_id")}",
            _ => Unknown,
        });
        return id;
    }
}
