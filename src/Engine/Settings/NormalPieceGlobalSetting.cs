namespace Dovudaz;

/// <summary>Weights of the colors of normal pieces.</summary>
public class NormalPieceGlobalSetting : GlobalSettingWithParameter<NormalPieceGlobalSettingParameter>
{
    private const int LowWeight = 100;

    public NormalPieceGlobalSetting(IGameInitializer initializer)
        : base(GlobalSettingIndex.NORMAL_PIECE, initializer, new()) => FitToColors();

    /// <summary>One weight per color, for new normal pieces; 0 means that the color never appears.</summary>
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
        Probabilities = new int[priorities.Count]; // a new array, because clones of the session share the old one
        for (var color = 0; color < priorities.Count; color++) Probabilities[color] = Weight(difficulty, priorities[color]);
    }

    /// <summary>Probability, from 0 to 1, that a new normal piece gets one certain color of this priority.</summary>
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
        var stored = Parameter.ColorPriorities;
        Parameter.ColorPriorities = stored is null or []
            ? [.. Enumerable.Repeat(NormalPieceColorPriority.LOW, count)]
            : [.. stored.Concat(Enumerable.Repeat(NormalPieceColorPriority.NONE, count)).Take(count)];
    }
}
