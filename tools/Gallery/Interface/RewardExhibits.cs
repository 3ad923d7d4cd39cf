using Coppermere.Player;
using Coppermere.Stage;
using Custom;

namespace Coppermere.Gallery.Interface;

/// <summary>The bars that count what the player owns, and what flies into them.</summary>
internal static class RewardExhibits
{
    private static readonly RewardInfo[] Rewards =
        [RewardInfo.Hammer(2), RewardInfo.Coin(120), new(RewardType.TIME, "heart", 30), new(RewardType.COUNT, "heart", 3)];

    public static readonly Exhibit[] All =
    [
        Exhibit.OnWall("interface/rewards", "rewards fly in arcs to their bars, which count up as they land", ShowFlight, seconds: 1.4f),
    ];

    private static void ShowFlight(Thing canvas)
    {
        EffectBook.Register(World.Current);
        canvas.Add(new TextButton(ButtonStyle.Green, "Again", new(340, 100, 0, -560), () => Fly(canvas)));
        Fly(canvas);
    }

    private static void Fly(Thing canvas)
    {
        RewardManager.GiveRewards(Rewards, "gallery");
        var items = Rewards.Select((reward, i) => new GainedRewardItem(reward, new(130, 130, -240 + 160 * i))).ToArray();
        foreach (var item in items) canvas.Add(item);
        CurrencyOverlay.Instance.Gain(items).Forget();
    }
}
