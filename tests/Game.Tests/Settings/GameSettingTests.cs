using Coppermere.Storage;
using VelModule.Core;
using VelModule.Lynxwood;
using VelModule.TWSound;

namespace Custom.Tests.Settings;

public sealed class GameSettingTests
{
    [TestCase(true, 1, 1, 1)]
    [TestCase(true, 0.5f, 0.5f, 0.25f)]
    [TestCase(true, 1, 7, 1, Description = "a damaged value isn't louder than the maximum")]
    [TestCase(false, 1, 0.5f, 0)]
    public void Music_volume_follows_the_stored_settings(bool isOn, float master, float music, float expected)
    {
        using var game = new GameScreen();
        Preferences.Current.SetFloat("Sound.volumeMaster", master);
        Preferences.Current.SetFloat("Sound.volumeBGM", music);
        GameSetting.Music.IsOn = isOn;
        TWSoundHelper.Apply();
        Assert.That(game.World.Sounds.VolumeOfBGM, Is.EqualTo(expected));
    }

    [TestCase(0.7f, 0.7f, "music_on")]
    [TestCase(0.4f, 0.4f, "music_quiet")]
    [TestCase(0.01f, 0.25f, "music_quiet", Description = "pulling the slider to 0 has stored a value near 0")]
    public void Music_keeps_its_volume_when_switched_off_and_on(float before, float after, string icon)
    {
        using var game = new GameScreen();
        GameSetting.Music.Volume = before;
        GameSetting.Music.Volume = 0;
        Assert.That((game.World.Sounds.VolumeOfBGM, GameSetting.Music.IsOn, GameSetting.Music.Icon), Is.EqualTo((0, false, "music_off")));
        GameSetting.Music.IsOn = true;
        Assert.That((game.World.Sounds.VolumeOfBGM, GameSetting.Music.Volume, GameSetting.Music.Icon), Is.EqualTo((after, after, icon)));
    }

    [Test]
    public void Arrow_keys_change_the_music_volume_and_Enter_does_not()
    {
        using var game = new GameScreen();
        SettingPopup.Kind.Show().Forget();
        game.Step(60);
        foreach (var key in (Key[])[Key.Enter, Key.Left, Key.Left, Key.Right]) game.Press(key);
        Assert.That(GameSetting.Music.Volume, Is.EqualTo(0.9f).Within(0.001f));
    }

    [Test]
    public void Arrow_keys_reach_every_switch_from_the_buttons_beside_the_sliders()
    {
        using var game = new GameScreen();
        SettingPopup.Kind.Show().Forget();
        game.Step(60);
        game.Press(Key.Tab);
        var rows = PopupManager.CurrentPopup!.Thing.FindAllBelow<SettingRow>();
        List<string> path = [];
        foreach (var key in (Key[])[Key.Tab, .. rows.Skip(2).Select(_ => Key.Down)])
        {
            game.Press(key);
            path.Add(rows.Find(row => row.Thing.FindAllBelow<Button>().Exists(button => button.Thing.Child("Focus") is not null))?.Thing.Name ?? "");
        }
        Assert.That(path, Is.EqualTo(rows.Skip(1).Select(row => row.Thing.Name)));
    }

    [Test]
    public void The_full_screen_switch_follows_changes_made_by_key()
    {
        using var game = new GameScreen();
        Assert.That(GameSetting.All, Does.Not.Contain(GameSetting.FullScreen), "there is no window");

        var isFull = false;
        game.World.FullScreen = new(() => isFull, isOn => isFull = isOn);
        SettingPopup.Kind.Show().Forget();
        game.Step(60);
        var toggle = PopupManager.CurrentPopup!.Thing.FindAllBelow<SettingRow>().Single(row => row.Thing.Name == "Full screen").Thing.FindBelow<Toggle>()!;
        game.Click(toggle.Thing);
        Assert.That(isFull);
        isFull = false; // as if the player had switched it off with F11
        game.Step();
        game.Click(toggle.Thing);
        Assert.That(isFull, "the switch was off before the click, so it has followed the key");
    }
}
