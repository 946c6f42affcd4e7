using System.Net.NetworkInformation;
using KestovarWords.Framework;
using KestovarWords.PhoneServices;

namespace KestovarWords;

/// What the game runs on, for those who have no services to ask.
public static class ApplicationHelper
{
    const long BytesPerMegabyte = 1 << 20;

    /// Whether there is a network at all. Whether the game's server answers is another matter.
    public static bool IsOnline => NetworkInterface.GetIsNetworkAvailable();

    /// In megabytes.
    public static int DeviceMemory => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / BytesPerMegabyte);

    public static Device Device => field ??= new Device(InjectionContainerExtensions.Resolve<INative>(), InjectionContainerExtensions.Resolve<IApplicationSupport>());
}
