/*
 * Wraps the animated figure of one visitor: InitPeople builds it under the given parent and starts
 * its entrance, and the other methods hand their call to that figure, or do nothing while there is
 * none.
 */
using Engine;
using KVX;

namespace StoryScene;

/// <summary>One visitor of a story.</summary>
public sealed class StoryVisitorScript : Component
{
    private const int TalkShapes = 6;

    private people? mPeople;

    public void InitPeople(SceneObject pFather, string pRoleId, int layer)
    {
        var figure = World.Templates.Make(people.ResourcePath + "people", pFather);
        figure.LocalScale = new(0.5f);
        mPeople = figure.GetOrAdd<people>();
        mPeople.InitPeople(pRoleId);
        Come();
        // Comes last, so that the figure just made under pFather gets the layer too.
        VantorFunction.ResetAllLayer(pFather, layer);
    }

    public void Come() => mPeople?.call_ac((int)PeopleAnimateEnum.Come);

    public void Leave() => mPeople?.call_ac((int)PeopleAnimateEnum.Leave);

    /// <param name="pNospeak">Is not used.</param>
    public void ShowEmotion(string pEmotion, bool pNospeak) => mPeople?.expression(pEmotion, auto: false, TalkShapes);

    public void ShowSpeak() => mPeople?.PlaySay(TalkShapes);
}
