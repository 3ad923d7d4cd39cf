using VelModule.Lynxwood;

namespace Coppermere.Screens.Tests;

/// <summary>Logs its callbacks.</summary>
internal sealed class LoggingPopup(List<string> log) : PopupHandler
{
    public override void OnEscape() => log.Add($"{GetName()} escape");

    protected override void OnWillEnter(object? param) => log.Add($"{GetName()} enters{param}");

    protected override void OnDidLeave() => log.Add($"{GetName()} left");
}

/// <summary>Ends each animation when the test completes its task.</summary>
internal sealed class GatedAnimation : Trait, IPopupAnimation
{
    public TaskCompletionSource In { get; } = new();

    public TaskCompletionSource Out { get; } = new();

    public Task AnimationIn() => In.Task;

    public Task AnimationOut() => Out.Task;
}
