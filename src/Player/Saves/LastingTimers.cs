using Utility;

namespace Coppermere.Player;

/// <summary>What the player has for a while goes with his game.</summary>
public static class LastingTimers
{
    private static readonly string[] Keys = [TreasureHuntManager.TimerKey, Gift.ExtraMovesKey, .. BoosterInfo.All.Select(booster => booster.TimerKey)];

    public static void SaveData(UGD data) => data.times = Keys.Select(key => (Key: key, Timer: LocalTimerManager.GetTimer(key)))
        .Where(one => one.Timer is { IsDone: false })
        .ToDictionary(one => one.Key, one => one.Timer!.DestTimeUtc);

    public static void LoadData(UGD data)
    {
        if (data.times is null) return;
        foreach (var key in Keys)
        {
            if (data.times.TryGetValue(key, out var end)) LocalTimerManager.SetTimer(key, end);
            else LocalTimerManager.RemoveTimer(key);
        }
    }
}
