using Coppermere.Storage;

namespace Custom.Tests.Settings;

public sealed class GameSettingTests
{
    [TestCase(true, 1, 1, 1)]
    [TestCase(true, 0.5f, 0.5f, 0.25f)]
    [TestCase(true, 1, 7, 1, Description = "nobody's ears suffer from a damaged number")]
    [TestCase(false, 1, 0.5f, 0)]
    public void Music_is_as_loud_as_the_player_wished(bool isOn, float all, float music, float heard)
    {
        using var game = new GameScreen();
        Preferences.Current.SetFloat("Sound.volumeMaster", all);
        Preferences.Current.SetFloat("Sound.volumeBGM", music);
        GameSetting.Music.IsOn = isOn;
        Assert.That(game.World.Sounds.MusicVolume, Is.EqualTo(heard));
    }
}
