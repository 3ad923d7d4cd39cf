using VelModule.Thornback;
using VovUzorudid.Core;

namespace Tarnwick;

/// <summary>Starts the registered services, in the order in which they were added.</summary>
public static class Module
{
    private static List<IModuleContext> Contexts => GameLoop.Current.GetSingleton<List<IModuleContext>>();

    [ReceiveInterfaceMethod(ReceiveInterfaceLoadType.BeforeSceneLoad)]
    public static void AddModuleContext(IModuleContext context) => Contexts.Add(context);

    internal static Task InitAsync(IProgress<float>? progress) =>
        AsyncUtility.RunActions("Module.InitAsync", Contexts, Initialize, progress);

    private static Task Initialize(IModuleContext context, IProgress<float> progress)
    {
        context.Initialize();
        return Task.CompletedTask;
    }
}
