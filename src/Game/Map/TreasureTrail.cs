namespace Custom;

/// <summary>Shows the progress of the treasure hunt on the map after a won level.</summary>
/// <param name="map">The map with the chest or the key at its level.</param>
/// <param name="buttons">The buttons beside the map. The chest flies into the button of the treasure hunt.</param>
internal sealed class TreasureTrail(LevelEpisodeView map, SideButtons buttons) : Trait
{
    private IDisposable? _hidden; // keeps the bars from counting the rewards in the chest until the player opens it

    /// <summary>Ends when the player has closed the popup about the progress.</summary>
    /// <param name="stop">Canceled when the map is redrawn. No popup opens after that.</param>
    public async Task ShowProgress(CancellationToken stop)
    {
        if (TreasureHuntNews.Current.Info is not { } news) return;
        // The key flies to the middle of the screen, where the chest appears.
        if (news.Current == TreasureHuntState.SUCCESS_CHEST_KEY)
            await Take(TreasureHuntManager.ChestKeyLevel, buttons.Thing.WorldPosition, "key_get", "key_unlock");
        TreasureHuntNews.Current.SetSeen();
        // The popups wait for the player to close others: a message from the game's makers may have opened during an animation.
        switch (news.Current)
        {
            case TreasureHuntState.REQUIRE_CHEST:
                await Appear(TreasureHuntManager.ChestLevel, "treasure_appear");
                await LynxwoodUtility.WaitPopupClosed(stop);
                await TreasureHuntPopup.Kind.Show();
                break;
            case TreasureHuntState.REQUIRE_CHEST_KEY:
                if (news.Previous == TreasureHuntState.REQUIRE_CHEST)
                    await Take(TreasureHuntManager.ChestLevel, buttons.PlaceOf(GameEvents.TreasureHunt.Name), "treasure_move", "treasure_arrive");
                await Appear(TreasureHuntManager.ChestKeyLevel, "key_appear");
                await LynxwoodUtility.WaitPopupClosed(stop);
                await TreasureHuntPopup.Kind.Show();
                break;
            case TreasureHuntState.SUCCESS_CHEST_KEY:
                await LynxwoodUtility.WaitPopupClosed(stop);
                var opening = RewardPopup.Kind.Show(new(news.Rewards, "Your treasure!", IsLocked: true));
                Reveal();
                await opening;
                break;
        }
    }

    /// <summary>Takes the key away when its time is up, and tells the player. Call this only while no popup is open.</summary>
    public void CheckKeyTime()
    {
        if (TreasureHuntManager.State != TreasureHuntState.FAILED_CHEST_KEY) return;
        var level = TreasureHuntManager.ChestKeyLevel;
        map.GetLevelButton(level)?.Treasure.UpdateTreasureHunt(level, TreasureHuntState.FAILED_CHEST_KEY);
        if (!TreasureHuntManager.IsKeyExpired) return;
        TreasureHuntManager.IsKeyExpired = false;
        TreasureHuntPopup.Kind.Show().Forget();
    }

    protected override void OnEnabled() => _hidden = RewardsOnTheWay.Current.HoldBack(TreasureHuntNews.Current.Info?.Rewards ?? []);

    protected override void OnDisabled() => Reveal();

    private void Reveal()
    {
        _hidden?.Dispose();
        _hidden = null;
    }

    private async Task Appear(int level, string sound)
    {
        if (map.GetLevelButton(level) is not { } button) return;
        button.Treasure.UpdateTreasureHunt(level, TreasureHuntManager.State);
        World.Sounds.Play(sound);
        await button.Treasure.Appear();
    }

    private async Task Take(int level, Vector2 place, string startSound, string endSound)
    {
        if (map.GetLevelButton(level) is not { } button) return;
        World.Sounds.Play(startSound);
        await button.Treasure.FlyTo(place);
        World.Sounds.Play(endSound);
    }
}
