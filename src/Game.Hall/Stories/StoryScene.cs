using System.Numerics;

namespace StoryScene
{
    /// <summary>Called when a pan has come to its end.</summary>
    public delegate void CallAnimationEnd();

    /// <summary>What the chat of a story asks of its figures.</summary>
    public interface IVisitorController
    {
        /// <summary>Lets a role come, and answers where it stands.</summary>
        Vector3 CreateCustomer(string pCustomerId);

        void AnimCome(string pFromCustomerId, string pToCustomerId, CallAnimationEnd? pCallback);

        /// <summary>Pans the row of figures to a role.</summary>
        void AnimMove(string pFromCustomerId, string pToCustomerId, CallAnimationEnd? pCallback, float pTimeUsed);

        void AnimLeave(string pCustomerId, CallAnimationEnd? pCallback);

        /// <summary>Lets roles leave one after the other, and takes the whole row away after the last one.</summary>
        void AnimLeaves(string[] pCustomerIds);

        void ShowEmotion(string pCustomerId, string pEmotion, string pSpeakRoleId);

        void ShowSpeak(string pCustomerId);

        /// <summary>The same as <see cref="AnimMove"/>, at once.</summary>
        void Move(string pToCustomerId);

        /// <summary>Gives the first role the last place. To be called before the first figure enters.</summary>
        void ReversePosition();

        void AnimGiftShow(bool show, string pGiftNo);
    }
}

namespace Review
{
    /// <summary>A background that follows the row of figures.</summary>
    public interface IBackgroundMove
    {
        /// <param name="pos">How far the row has moved to the right, in world units.</param>
        void MoveBackground(float pos);

        void MoveBackgroundEnd(float pos);
    }
}
