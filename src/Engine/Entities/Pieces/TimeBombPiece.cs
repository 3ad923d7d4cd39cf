namespace Dovudaz;

/// <summary>A colored piece with a countdown that decreases every turn. At 0 the level is lost.</summary>
public class TimeBombPiece(ColorIndex color, int timeCount)
    : ColoredPiece<TimeBombParameter>(EntityIndex.TIME_BOMB_PIECE, new() { Color = color, TimeCount = timeCount })
{
    public int TimeCount
    {
        get => Parameter.TimeCount;
        set => Parameter.TimeCount = value;
    }

    /// <summary>True until the end of the turn in which the bomb appears. That turn doesn't reduce the countdown.</summary>
    public bool JustCreated { get; set; } = true;

    protected override IReadOnlyList<WheelEdit> WheelEdits => [new('t', "TimeCount", steps => TimeCount = Math.Max(0, TimeCount + steps))];

    public override void OnCreateInGame(IPlayGameController controller)
    {
        base.OnCreateInGame(controller);
        if (controller.GetGlobalSetting<GlobalSetting>(GlobalSettingIndex.TIME_BOMB)?.GetParameter() is TimeBombGlobalSettingParameter setting)
            TimeCount = setting.CreationTimeCount;
    }
}
