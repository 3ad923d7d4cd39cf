using System.Runtime.Versioning;
using Tarnwick;
using Tarnwick.Native;

namespace Coppermere.Services.Tests;

public sealed class NativeInterfaceTests : ServicesFixture
{
    [Test]
    public async Task Every_alert_has_an_answer_also_when_none_can_be_shown()
    {
        Assert.That(await NativeInterface.ShowAlert("Hello", "", "Yes"), Is.False);
        var alerts = new Alerts();
        NativeInterface.Alerts = alerts;
        var (first, second) = (NativeInterface.ShowAlert("First", "", "Yes"), NativeInterface.ShowAlert("Second", "", "Yes"));
        alerts.Asked["Second"].SetException(new InvalidOperationException("hidden"));
        alerts.Asked["First"].SetResult(true);
        Assert.That((await first, await second), Is.EqualTo((true, false)));
        Assert.That(TakeErrors(), Is.EqualTo(new[] { "hidden" }));
    }

    [TestCase("file:///etc/passwd")]
    [TestCase("notes.txt")]
    [TestCase("")]
    public void Only_pages_of_the_web_and_of_stores_are_opened(string url) => Assert.That(NativeInterface.OpenURL(url), Is.False);

    [TestCase("exit 0", null)]
    [TestCase("exit 3", "https://pages.invalid/")] // no program for it
    [TestCase(null, "https://pages.invalid/")] // no desktop at all
    [Platform("Linux"), SupportedOSPlatform("linux")]
    public void Who_sees_no_page_gets_its_address(string? opener, string? told)
    {
        var path = Environment.GetEnvironmentVariable("PATH");
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            if (opener is not null) File.WriteAllText(Path.Combine(folder.FullName, "xdg-open"), $"#!/bin/sh\n{opener}\n");
            if (opener is not null) File.SetUnixFileMode(Path.Combine(folder.FullName, "xdg-open"), UnixFileMode.UserRead | UnixFileMode.UserExecute);
            Environment.SetEnvironmentVariable("PATH", folder.FullName);
            string? address = null;
            NativeInterface.Device = new DesktopExt { ShowAddress = shown => address = shown };
            Assert.That(NativeInterface.OpenURL("https://pages.invalid/"), Is.EqualTo(opener is not null));
            SpinWait.SpinUntil(() =>
            {
                Loop.Step();
                return address is not null;
            }, millisecondsTimeout: told is null ? 300 : 10_000);
            Assert.That(address, Is.EqualTo(told));
        }
        finally
        {
            Environment.SetEnvironmentVariable("PATH", path);
        }
    }

    [Test]
    public void What_is_shared_can_be_pasted_anywhere()
    {
        var copied = "";
        var folder = Directory.CreateTempSubdirectory().FullName;
        NativeInterface.Device = new DesktopExt(text => copied = text) { Pictures = folder };
        Assert.That(NativeInterface.ShowShare("Look", "I have won!").Result);
        Assert.That(copied, Is.EqualTo("I have won!"));
        for (byte picture = 1; picture <= 3; picture++)
        {
            Assert.That(Await(NativeInterface.ShowShare("Look/there", "I have won!", [picture])));
            Assert.That(File.ReadAllBytes(copied.Split('\n')[1]), Is.EqualTo(new[] { picture }));
        }
        Assert.That(Directory.GetFiles(folder).SelectMany(File.ReadAllBytes), Is.EquivalentTo(new byte[] { 1, 2, 3 }), "none takes another's place");
        NativeInterface.Device = new NothingKnown();
        Assert.That(NativeInterface.ShowShare("Look", "").Result, Is.False);
    }

    [TestCase("")]
    [TestCase("empty")]
    [TestCase("00000000-0000-0000-0000-000000000000")]
    public void No_two_devices_are_known_by_an_id_that_is_none(string kept)
    {
        Preferences.Current.SetString("DeviceUniqueId", kept);
        var first = Profile.VID;
        Assert.That(Profile.VID, Is.EqualTo(first));
        Preferences.Current.SetString("DeviceUniqueId", kept);
        Assert.That(Profile.VID, Is.Not.EqualTo(first));
    }

    [Test]
    public void Each_version_has_a_number() => Assert.That(NativeInterface.GetBundleVersionCode(), Is.GreaterThanOrEqualTo(24_010_100));

    private sealed class Alerts : IAlerts
    {
        public Dictionary<string, TaskCompletionSource<bool>> Asked { get; } = [];

        public Task<bool> Ask(string title, string message, string positiveButton, string? negativeButton) =>
            (Asked[title] = new()).Task;
    }

    private sealed class NothingKnown : NativeInterfaceBase;
}
