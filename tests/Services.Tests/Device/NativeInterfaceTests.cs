using System.Runtime.Versioning;
using Tarnwick;
using Tarnwick.Native;

namespace Coppermere.Services.Tests;

public sealed class NativeInterfaceTests : ServicesFixture
{
    [Test]
    public async Task Alerts_always_return_an_answer()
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
    public void Only_web_and_store_pages_can_be_opened(string url) => Assert.That(NativeInterface.OpenURL(url), Is.False);

    [TestCase("exit 0", null)]
    [TestCase("exit 3", "https://pages.invalid/")] // error code of the desktop: no program can open the address
    [TestCase(null, "https://pages.invalid/")] // a system without a desktop
    [Platform("Linux"), SupportedOSPlatform("linux")]
    public void Address_is_shown_when_no_browser_opens_it(string? opener, string? expected)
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
            }, millisecondsTimeout: expected is null ? 300 : 10_000);
            Assert.That(address, Is.EqualTo(expected));
        }
        finally
        {
            Environment.SetEnvironmentVariable("PATH", path);
        }
    }

    [Test]
    public void Sharing_copies_the_message_and_saves_the_picture()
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
        Assert.That(Directory.GetFiles(folder).SelectMany(File.ReadAllBytes), Is.EquivalentTo(new byte[] { 1, 2, 3 }), "no picture overwrites another");
        NativeInterface.Device = new UnknownDevice();
        Assert.That(NativeInterface.ShowShare("Look", "").Result, Is.False);
    }

    [TestCase("")]
    [TestCase("empty")]
    [TestCase("00000000-0000-0000-0000-000000000000")]
    public void Invalid_device_ids_are_replaced_by_unique_ones(string stored)
    {
        Preferences.Current.SetString("DeviceUniqueId", stored);
        var first = Profile.VID;
        Assert.That(Profile.VID, Is.EqualTo(first));
        Preferences.Current.SetString("DeviceUniqueId", stored);
        Assert.That(Profile.VID, Is.Not.EqualTo(first));
    }

    [Test]
    public void Version_code_is_a_number() => Assert.That(NativeInterface.GetBundleVersionCode(), Is.GreaterThanOrEqualTo(24_010_100));

    private sealed class Alerts : IAlerts
    {
        public Dictionary<string, TaskCompletionSource<bool>> Asked { get; } = [];

        public Task<bool> Ask(string title, string message, string positiveButton, string? negativeButton) =>
            (Asked[title] = new()).Task;
    }

    private sealed class UnknownDevice : NativeInterfaceBase;
}
