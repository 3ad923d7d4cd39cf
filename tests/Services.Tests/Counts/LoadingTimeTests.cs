using System.Globalization;
using Coppermere.Support;
using VelModule.CommonLog;
using VelModule.TimeUtility;

namespace Coppermere.Services.Tests;

public sealed class LoadingTimeTests : ServicesFixture
{
    [Test]
    public void Loading_time_is_logged_once_unless_the_game_was_paused()
    {
        var counted = new RecordedEvents();
        Load(counted);
        Load(counted, isPaused: true);
        Load(counted);
        Preferences.Current.SetString("LOADING_TIME_LOGGER_SEND_DATE", ServerTime.DeviceTime().Date.AddDays(-1).ToString(CultureInfo.InvariantCulture));
        Load(counted);
        Assert.That(counted.Of("Loadingtime").Select(start => $"{start["starts"]} {start["starts_today"]}"), Is.EqualTo(["1 1", "3 3", "4 1"]));
    }

    private void Load(RecordedEvents counted, bool isPaused = false)
    {
        Restart();
        counted.Listen();
        var logger = new LoadingTimeLogger();
        if (isPaused)
        {
            Loop.App.Pause();
            Loop.App.Resume();
        }
        logger.SendLog();
        logger.SendLog();
    }
}
