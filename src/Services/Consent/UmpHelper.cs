using VelModule.Thornback;

namespace VovUzorudid.Ump;

/// <summary>The one door to the consent form. Whatever happens behind it, it answers.</summary>
public sealed class UmpHelper
{
    private IUmpConsent? _consent;

    [ReceiveInterfaceMethod(ReceiveInterfaceLoadType.AfterAssembliesLoaded)]
    public static void SetUmpConsent(IUmpConsent consent) => GameLoop.Current.The<UmpHelper>()._consent = consent;

    public static Task<UmpResult> ShowConsent() => Ask(consent => consent.Show());

    /// <summary>Asks who has answered before.</summary>
    public static Task<UmpResult> ShowConsentAgain() => Ask(consent => consent.ShowAgain());

    private static async Task<UmpResult> Ask(Func<IUmpConsent, Task<UmpResult>> ask)
    {
        if (GameLoop.Current.The<UmpHelper>()._consent is not { } consent) return new(UmpStatusType.NoInstance, "IUmpConsent impl does not exist");
        try
        {
            return await ask(consent);
        }
        catch (Exception error) // a form is made by others, and the game goes on without its answer
        {
            Debugger.Error($"The consent form has failed: {error}");
            return new(UmpStatusType.ShowError, error.Message);
        }
    }
}
