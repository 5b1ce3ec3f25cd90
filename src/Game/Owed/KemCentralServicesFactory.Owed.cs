using Korvanta.Plek.KemCentralServices.Implementation;

namespace Korvanta.Plek.KemCentralServices;

public static partial class KemCentralServicesFactory
{
    public static IKemCentralServices CreateDummy() => new DummyKemCentralServices();
}
