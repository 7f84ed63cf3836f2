/*
 * Presses Escape in a game host and checks which of several handlers on the back key answers: the
 * higher layer first, then the newer handler.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;

namespace Saucepan.Engine.Tests.Pointing;

public class BackKeyTests
{
    [Fact]
    public void One_press_serves_only_the_topmost_screen()
    {
        using var host = new GameHost();
        var heard = new List<string>();
        var back = host.World.Keyboard.Back;
        var popup = back.Serve(ScreenLayer.Popup, () => heard.Add("popup"));
        back.Serve(ScreenLayer.Game, () => heard.Add("old game"));
        back.Serve(ScreenLayer.Game, () => heard.Add("game"));

        host.World.Keyboard.Press(Key.Escape);
        host.Tick();
        // With the popup gone, the newer of the two game handlers answers.
        popup.Dispose();
        host.World.Keyboard.Press(Key.Escape);
        host.Tick();

        Assert.Equal(["popup", "game"], heard);
    }
}
