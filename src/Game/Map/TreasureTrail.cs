namespace Custom;

/// <summary>Shows on the map how a won level has taken the treasure hunt further.</summary>
/// <param name="map">The map with the chest or the key at its level.</param>
/// <param name="buttons">Beside it. One of them keeps the chest.</param>
internal sealed class TreasureTrail(LevelEpisodeView map, SideButtons buttons) : Trait
{
    private IReadOnlyList<RewardInfo> _hidden = []; // in the chest, until the player opens it

    /// <summary>Ends when the player has closed what tells him of it.</summary>
    public async Task GoOn()
    {
        if (TreasureHuntNews.Current.Info is not { } news) return;
        // To where the chest appears.
        if (news.Current == TreasureHuntState.SUCCESS_CHEST_KEY)
            await Take(TreasureHuntManager.ChestKeyLevel, buttons.Thing.WorldPosition, "key_get", "key_unlock");
        TreasureHuntNews.Current.SetSeen();
        switch (news.Current)
        {
            case TreasureHuntState.REQUIRE_CHEST:
                await Appear(TreasureHuntManager.ChestLevel, "treasure_appear");
                await UntilFree();
                await TreasureHuntPopup.Kind.Show();
                break;
            case TreasureHuntState.REQUIRE_CHEST_KEY:
                if (news.Previous == TreasureHuntState.REQUIRE_CHEST)
                    await Take(TreasureHuntManager.ChestLevel, buttons.PlaceOf(GameEvents.TreasureHunt.Name), "treasure_move", "treasure_arrive");
                await Appear(TreasureHuntManager.ChestKeyLevel, "key_appear");
                await UntilFree();
                await TreasureHuntPopup.Kind.Show();
                break;
            case TreasureHuntState.SUCCESS_CHEST_KEY:
                await UntilFree();
                var opening = RewardPopup.Kind.Show(new(news.Rewards, "Your treasure!", IsLocked: true));
                Reveal();
                await opening;
                break;
        }
    }

    /// <summary>The player has nothing else before him: if the time for the key is up, it goes now, and he is told.</summary>
    public void Look()
    {
        if (TreasureHuntManager.State != TreasureHuntState.FAILED_CHEST_KEY) return;
        var level = TreasureHuntManager.ChestKeyLevel;
        map.GetLevelButton(level)?.Treasure.UpdateTreasureHunt(level, TreasureHuntState.FAILED_CHEST_KEY);
        if (!TreasureHuntManager.IsKeyGone) return;
        TreasureHuntManager.IsKeyGone = false;
        TreasureHuntPopup.Kind.Show().Forget();
    }

    protected override void OnEnabled()
    {
        _hidden = TreasureHuntNews.Current.Info?.Rewards ?? [];
        foreach (var reward in _hidden) RewardsOnTheWay.Current.Add(reward);
    }

    protected override void OnDisabled() => Reveal();

    // The makers' mail may have come while something moved: the player reads that first.
    private Task UntilFree() => LynxwoodUtility.WaitPopupClosed(WhileLive);

    private void Reveal()
    {
        foreach (var reward in _hidden) RewardsOnTheWay.Current.Remove(reward);
        _hidden = [];
    }

    private async Task Appear(int level, string sound)
    {
        if (map.GetLevelButton(level) is not { } button) return;
        button.Treasure.UpdateTreasureHunt(level, TreasureHuntManager.State);
        World.Sounds.Play(sound);
        await button.Treasure.Appear();
    }

    private async Task Take(int level, Vector2 place, string leaves, string arrives)
    {
        if (map.GetLevelButton(level) is not { } button) return;
        World.Sounds.Play(leaves);
        await button.Treasure.FlyTo(place);
        World.Sounds.Play(arrives);
    }
}
