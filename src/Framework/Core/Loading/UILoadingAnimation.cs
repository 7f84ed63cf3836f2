/*
 * Steps through the sprites in a loop. Start-up switches the component off, and LoadSpriteSheet
 * switches it on only if there are sprites, so call that again after filling an empty array.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;

namespace Tav.Base;

/// <summary>Shows drawn frames in a ring on the image beside it.</summary>
public sealed class UILoadingAnimation : Behaviour, IUpdated
{
    private Image image = null!;
    private float timePerFrame;
    private float elapsedTime;
    private int currentFrame;

    [Persistent]
    public int frameRate { get; set; } = 15;

    [Persistent]
    public Artwork[] sprites { get; set; } = [];

    public void LoadSpriteSheet()
    {
        if (sprites.Length == 0)
            return;
        timePerFrame = 1f / frameRate;
        Enabled = true;
    }

    void IUpdated.OnUpdate()
    {
        elapsedTime += Clock.Delta;
        // At 15 frames a second a frame lasts 0.067 s. With ticks of 0.0167 s the sum reaches
        // 0.033, 0.067 and then 0.083, so every third tick changes the picture.
        if (elapsedTime < timePerFrame)
        {
            // A tick that only waits counts twice.
            elapsedTime += Clock.Delta;
            return;
        }
        image.Artwork = sprites[currentFrame];
        currentFrame = (currentFrame + 1) % sprites.Length;
        elapsedTime = 0;
    }

    protected override void OnStartUp()
    {
        image = Get<Image>()!;
        Enabled = false;
        LoadSpriteSheet();
    }
}
