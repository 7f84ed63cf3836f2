namespace Tav.Base.Runtime.Platforms;

/// <summary>A store or channel for which a build can be made. Code tests which one by its class.</summary>
public interface IPlatform;

public sealed class Amazon : IPlatform;

public sealed class B2BWebsite : IPlatform;

public sealed class BaiduSEM : IPlatform;

public sealed class BuBuGao : IPlatform;

public sealed class Google : IPlatform;

public sealed class Huawei : IPlatform;

public sealed class HuaweiKe : IPlatform;

public sealed class IOS : IPlatform;

public sealed class KDDI : IPlatform;

public sealed class Oppo : IPlatform;

public sealed class SamsungKids : IPlatform;

public sealed class TencentAndroid : IPlatform;

public sealed class TencentIOS : IPlatform;

public sealed class Unknown : IPlatform;

public sealed class Vivo : IPlatform;

public sealed class Xiaomi : IPlatform;
