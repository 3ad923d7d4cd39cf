using Coppermere.Content;
using Coppermere.Player;
using VelModule.Lynxwood;

namespace Coppermere.Support;

/// <summary>The map of a player who has won some levels.</summary>
public sealed class OpenMap : GameScreen
{
    /// <param name="won">The highest level that the player has won.</param>
    /// <param name="back">The level that the player returns from.</param>
    /// <param name="isMuted">Suppresses popups that open automatically.</param>
    /// <param name="content">Null for the game's own content.</param>
    public OpenMap(int won, LevelPageParameters? back = null, bool isMuted = true, Resources? content = null)
    {
        if (content is not null) Resources.Current = content;
        PlayerInfo.Clear(won);
        Gift.Free.Mark(); // marks the welcome gift as received, so that it doesn't open
        if (isMuted)
        {
            DailyRewardManager.ReceiveTodayReward();
            foreach (var kind in AllPopups.Kinds) BasePopupHandler.SetSeen(kind.Name);
            RateHandler.SetShowRate();
        }
        GameScenes.Register(World);
        World.Scenes.Active.Root.Add(new Thing("Pages", new PageParent()) { LevelPage.Build() });
        PageManager.ChangeImmediate("LevelPage", back);
        Step();
    }

    public LevelEpisodeView View => World.Scenes.Active.Root.FindBelow<LevelEpisodeView>()!;

    public Scroll Scroll => View.Thing.Find<Scroll>()!;

    public void Click(int level) => Click(View.GetLevelButton(level)!.Thing);
}
