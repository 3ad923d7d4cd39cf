using VelModule.TWSound;

namespace Custom;

// Sounds, effects and texts for board events. The pieces animate themselves.
public sealed partial class CustomPlayGameView
{
    private const float ShuffleSeconds = 1; // time to read the text about shuffling before the pieces move
    private const float ReadSeconds = 0.4f; // how long the text about shuffling stays in place before it disappears
    private const float PraiseSeconds = 0.1f; // how long praise stays in place; short, because the player is already looking for the next move
    private const float PraiseSize = 0.75f;
    private const int MaxComboSounds = 9;
    private const float FirstComboVolume = 0.6f; // volume of the first combo's sound; it rises with each combo, up to 1
    private const int MatchMilliseconds = 5; // length of the vibration when pieces match
    private const int LargeBlast = 12; // number of tiles that a blast must hit to count as large

    private static readonly (int MinCombo, string Word)[] Praise = [(11, "fantastic"), (9, "perfect"), (6, "great"), (0, "good")];

    public override Task OnSwap(Tile from, Tile to, SwapReason reason)
    {
        if (reason == SwapReason.USER_INPUT) World.Sounds.Play("block_change");
        else if (reason == SwapReason.ROLLBACK) World.Sounds.Play("block_miss");
        // Subtracts 90 degrees, because the picture points up.
        if (PlayEffect("BlockSwipe", from) is { } swipe) swipe.Thing.Angle = Placements.AngleTo(from.GetDirection(to)) - 90;
        return base.OnSwap(from, to, reason);
    }

    public override void OnMatchFailed(Tile tile)
    {
        World.Sounds.Play("block_miss");
        base.OnMatchFailed(tile);
    }

    public override Task OnMerge(IReadOnlyList<Tile> origins, Tile dest, MergeCondition mergeCondition)
    {
        World.Sounds.Play("block_change");
        return base.OnMerge(origins, dest, mergeCondition);
    }

    public override Task OnCreateBooster(Tile tile, Entity entity, Entity? previousEntity, CreateBoosterReason reason)
    {
        if (reason == CreateBoosterReason.BONUS_TIME) SendMove(tile);
        PlayEffect("ReadyBoosterAppear", tile);
        return base.OnCreateBooster(tile, entity, previousEntity, reason);
    }

    public override Task OnPrepareAbility(Ability ability, Tile[]? targetTiles, List<Tile> affectedTiles, Action<Tile> onTileComplete)
    {
        if (affectedTiles.Count >= LargeBlast) Blasted?.Invoke();
        return GroupScores(() => base.OnPrepareAbility(ability, targetTiles, affectedTiles, onTileComplete));
    }

    public override void OnCombo(int combo)
    {
        TWSoundHelper.Vibrate(MatchMilliseconds, IOSVibrationType.LIGHT);
        if (combo < 2) return;
        var step = Math.Min(combo - 1, MaxComboSounds);
        World.Sounds.Play($"block_combo{step}", volume: float.Lerp(FirstComboVolume, 1, (float)step / MaxComboSounds));
    }

    public override Task OnShowCombo(int combo)
    {
        var (_, word) = Array.Find(Praise, praise => combo >= praise.MinCombo);
        World.Sounds.Play($"combo_{word}");
        ShowText($"text_{word}", PraiseSize, PraiseSeconds); // the text doesn't block input
        Blasted?.Invoke();
        return Task.CompletedTask;
    }

    public override async Task OnShuffle(List<ShuffleHistory> shuffleHistories, ShuffleReason shuffleReason)
    {
        ShowText("text_shuffing", size: 1, ReadSeconds);
        await Wait.Seconds(ShuffleSeconds, Controller.CancellationToken);
        World.Sounds.Play("sfx_shuffle");
        await base.OnShuffle(shuffleHistories, shuffleReason);
    }

    /// <summary>Plays an effect on a tile.</summary>
    public EffectHandler? PlayEffect(string name, Tile tile) => EffectHandler.CreateEffect(name, CameraOffset, GetTilePosition(tile));

    // In bonus time, a remaining move flies from the move counter to the piece that it turns into a special piece.
    private void SendMove(Tile tile)
    {
        World.Sounds.Play("bonus_move_change");
        var counter = CameraOffset.FromWorld(hud.MovesLeft.Thing.WorldPosition);
        EffectHandler.CreateEffect("BonusMove", CameraOffset, counter)?.Thing.SlideTo(GetTilePosition(tile), 0.15f).With(Ease.Linear);
    }

    private void ShowText(string word, float size, float seconds)
    {
        var effect = EffectHandler.CreateEffect("TextEffect", CameraOffset, CameraOffset.FromWorld(Layout.Text / Picture.PerWorldUnit));
        if (effect?.Thing.FindBelow<TextEffectHandler>() is not { } text) return;
        text.SetSpriteName(word);
        text.Appear(size, seconds);
    }
}
