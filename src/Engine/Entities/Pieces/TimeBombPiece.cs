namespace Dovudaz;

/// <summary>A coloured piece whose count goes down every turn. At 0 the level is lost.</summary>
public class TimeBombPiece(ColorIndex color, int timeCount) : Piece<TimeBombParameter>(EntityIndex.TIME_BOMB_PIECE,
    new() { Color = color, TimeCount = timeCount }, (Rules.Piece & ~Rules.PreventSendSplashHit) | Rules.CanMatch), IColor
{
    public ColorIndex Color
    {
        get => Parameter.Color;
        set => Parameter.Color = value;
    }

    public int TimeCount
    {
        get => Parameter.TimeCount;
        set => Parameter.TimeCount = value;
    }

    /// <summary>Has not met the end of a turn yet: the first one does not count down.</summary>
    public bool Created { get; set; } = true;

    public override ColorIndex GetColor() => Color;

    public override void OnCreateInGame(IPlayGameController controller)
    {
        base.OnCreateInGame(controller);
        if (controller.GetGlobalSetting<GlobalSetting>(GlobalSettingIndex.TIME_BOMB)?.GetParameter() is TimeBombGlobalSettingParameter level)
            TimeCount = level.CreationTimeCount;
    }

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        this.BreakAtOnce();
}
