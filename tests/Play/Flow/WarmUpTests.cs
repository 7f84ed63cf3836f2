using Saucepan.Content.Scenes;

namespace Saucepan.Play.Flow;

public sealed class WarmUpTests
{
    /// <summary>In the real program it would only leave a line in the log, and the covers would stutter.</summary>
    [Fact]
    public void The_warm_up_finds_its_way_into_the_kitchen()
    {
        new WarmUpRun().Play();
        WarmUpRun.CompileTheRest();
    }
}
