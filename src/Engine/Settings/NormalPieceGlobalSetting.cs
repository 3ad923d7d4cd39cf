namespace Dovudaz;

/// <summary>How often each colour comes.</summary>
public class NormalPieceGlobalSetting : GlobalSettingWithParameter<NormalPieceGlobalSettingParameter>
{
    private const int LowWeight = 100;

    public NormalPieceGlobalSetting(IGameInitializer initializer)
        : base(GlobalSettingIndex.NORMAL_PIECE, initializer, new()) => FitToColors();

    /// <summary>A weight for each colour; 0: never.</summary>
    public int[] Probabilities { get; set; } = [];

    public override void SetParameter(Parameter? parameter)
    {
        base.SetParameter(parameter);
        FitToColors();
    }

    public override void AfterInitialize(IGameController controller)
    {
        if (controller is IPlayGameController play) OnStartNewTurn(play);
    }

    public override void OnStartNewTurn(IPlayGameController controller) => ResetProbabilities(controller.CurrentDynamicDifficulty);

    public void ResetProbabilities(DynamicDifficulty difficulty)
    {
        var priorities = Parameter.ColorPriorities!;
        Probabilities = new int[priorities.Count]; // copies of the session keep theirs
        for (var color = 0; color < priorities.Count; color++) Probabilities[color] = Weight(difficulty, priorities[color]);
    }

    /// <summary>The share of a colour of that priority among all colours.</summary>
    public float GetRatio(DynamicDifficulty difficulty, NormalPieceColorPriority priority) =>
        (float)Weight(difficulty, priority) / Parameter.ColorPriorities!.Sum(other => Weight(difficulty, other));

    private static int Weight(DynamicDifficulty difficulty, NormalPieceColorPriority priority) => priority switch
    {
        NormalPieceColorPriority.LOW => LowWeight,
        NormalPieceColorPriority.HIGH => ConfigurationUtility.GetCurrentConfiguration().GetNormalPieceHighRatio(difficulty),
        _ => 0,
    };

    private void FitToColors()
    {
        var count = Initializer.ColorNames.Count;
        var given = Parameter.ColorPriorities;
        Parameter.ColorPriorities = given is null or []
            ? [.. Enumerable.Repeat(NormalPieceColorPriority.LOW, count)]
            : [.. given.Concat(Enumerable.Repeat(NormalPieceColorPriority.NONE, count)).Take(count)];
    }
}
