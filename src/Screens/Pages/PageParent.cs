namespace VelModule.Lynxwood;

public sealed class PageParent : ScreenParent<PageHandler>;
