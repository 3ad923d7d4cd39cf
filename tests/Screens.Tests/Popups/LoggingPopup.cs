using VelModule.Lynxwood;

namespace Coppermere.Screens.Tests;

/// <summary>Popup that logs its callbacks.</summary>
internal sealed class LoggingPopup(List<string> log) : PopupHandler
{
    public override void OnEscape() => log.Add($"{GetName()} escape");

    protected override void OnWillEnter(object? param) => log.Add($"{GetName()} enters{param}");

    protected override void OnDidLeave() => log.Add($"{GetName()} left");
}

/// <summary>Animation that runs until the test completes <see cref="In"/> or <see cref="Out"/>.</summary>
internal sealed class GatedAnimation : Trait, IPopupAnimation
{
    public TaskCompletionSource In { get; } = new();

    public TaskCompletionSource Out { get; } = new();

    public Task AnimationIn() => In.Task;

    public Task AnimationOut() => Out.Task;
}
