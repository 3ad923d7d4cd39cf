using VelModule.Lynxwood;

namespace Coppermere.Screens.Tests;

/// <summary>Writes down what happens to it.</summary>
internal sealed class LoggingPopup(List<string> log) : PopupHandler
{
    public override void OnEscape() => log.Add($"{GetName()} escape");

    protected override void OnWillEnter(object? param) => log.Add($"{GetName()} enters{param}");

    protected override void OnDidLeave() => log.Add($"{GetName()} left");
}

/// <summary>Moves in and out when it is told to.</summary>
internal sealed class GatedAnimation : Trait, IPopupAnimation
{
    public TaskCompletionSource In { get; } = new();

    public TaskCompletionSource Out { get; } = new();

    public Task AnimationIn() => In.Task;

    public Task AnimationOut() => Out.Task;
}
