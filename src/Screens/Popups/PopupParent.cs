namespace VelModule.Lynxwood;

public sealed class PopupParent : ScreenParent<PopupHandler>;
